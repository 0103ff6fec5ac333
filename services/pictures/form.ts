/*
 * Draws a form as SVG text from top to bottom. drawForm keeps a running y that each block title,
 * row and wrapped line pushes down, and takes the height of the picture from it at the end. wrap
 * cuts the answers into lines, and line escapes each text and places it.
 */
import { escaped } from '../markup.ts'
import { ink, mint, pine, white } from './colours.ts'

export interface FormBlock {
  title: string
  rows: [label: string, answer: string][]
}

const width = 750
const lineHeight = 44
/**
 * Sixteen full-width letters of size 26 take up 416, so from x 270 they end at 686, within the
 * margin of 48.
 */
const lettersInLine = 16

/** A filled-in form as one picture, as long as its answers need. */
export function drawForm(title: string, subtitle: string, blocks: FormBlock[]) {
  const parts = [
    `<path fill="${pine}" d="M0 0h${width}v170H0z"/>`,
    line(title, 48, 88, 46, white),
    line(subtitle, 48, 132, 24, white),
  ]
  let y = 190
  for (const block of blocks) {
    y += 64
    parts.push(line(block.title, 48, y, 32, pine))
    parts.push(`<path stroke="${mint}" stroke-width="2" d="M48 ${y + 20}h${width - 96}"/>`)
    y += 24
    for (const [label, answer] of block.rows) {
      y += 8
      // Uses y before the next loop moves it on, so the label shares a baseline with the first
      // line of its answer.
      parts.push(line(label, 48, y + lineHeight, 26, '#646e7a'))
      for (const words of wrap(answer || '未记录')) parts.push(line(words, 270, (y += lineHeight)))
    }
  }
  // One block with one short answer gives 190 + 64 + 24 + 8 + 44 = 330, and so a height of 394.
  const height = y + 64
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="sans-serif"><path fill="${white}" d="M0 0h${width}v${height}H0z"/>${parts.join('')}</svg>`
}

/** A line of a list ends after a whole entry where it can. */
const wrap = (text: string) =>
  text.match(new RegExp(`.{1,${lettersInLine}}(?:$|(?<=、))|.{${lettersInLine}}`, 'gu')) ?? []

function line(text: string, x: number, y: number, size = 26, colour = ink) {
  return `<text x="${x}" y="${y}" font-size="${size}" fill="${colour}">${escaped(text)}</text>`
}
