import { coral, ink, leaf, pomelo } from './colours.ts'

/** A drawing in a square of 200 by 200 that stands for whatever its words name. */
export interface Motif {
  words: RegExp
  /** Things that come in any colour take the two tones that they are given. */
  draw: (main: string, dark: string) => string
}

export const heart = 'M0 22c-38-23-28-51-11-48 6 0 11 6 11 11 0-5 5-11 11-11 17-3 27 25-11 48z'

export const star = 'M0-20l6 13 14 1.5-10 9.5 3 14L0 11l-13 7 3-14-10-9.5L-6-7z'

/** The face of the app. */
export const pomeloMark = `
  <path fill="${pomelo}" d="M100 52c36 0 66 30 66 65 0 37-30 57-66 57s-66-20-66-57c0-35 30-65 66-65z"/><path fill="${leaf}" d="M100 58c-3-22 14-33 44-28 0 22-17 33-44 28z"/>
  <g fill="${ink}"><circle cx="77" cy="118" r="7"/><circle cx="123" cy="118" r="7"/></g><g fill="${coral}" opacity=".55"><circle cx="60" cy="136" r="11"/><circle cx="140" cy="136" r="11"/></g>
  <path d="M87 136q13 12 26 0" fill="none" stroke="${ink}" stroke-width="6" stroke-linecap="round"/>`
