/*
 * Plays the entries of one page with a silent sound and reads their state from the texts of their
 * buttons.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { operator } from '@/operator'
import { openApp } from '../../../tests/app'
import { silence } from '../../../tests/files'

/**
 * The states 正在播放, 等待播放 and 完成播放 all contain 播放, and 暂停 is named on its own, so a button stays in
 * this list whatever its state.
 */
const entries = page.getByRole('button', { name: /播放|暂停/ })
const states = () => entries.elements().map(({ textContent }) => textContent?.trim())

test('one entry plays at a time, pauses, goes on and ends', async () => {
  const { sampleSound } = operator
  operator.sampleSound = URL.createObjectURL(silence(60))
  // The operator object outlives the test, so the former sound is put back.
  onTestFinished(() => void Object.assign(operator, { sampleSound }))
  openApp('/pages/mines/ceshi')
  const play = vi.spyOn(HTMLMediaElement.prototype, 'play')

  for (const [entry, expected] of [
    [0, ['正在播放', '等待播放', '等待播放']],
    [1, ['等待播放', '正在播放', '等待播放']],
    [1, ['等待播放', '暂停', '等待播放']],
    [1, ['等待播放', '正在播放', '等待播放']],
  ] as const) {
    await entries.nth(entry).click()
    await expect.poll(states).toEqual(expected)
  }
  ;(play.mock.contexts[0] as HTMLAudioElement).currentTime = 59.95
  await expect.poll(states).toEqual(['等待播放', '完成播放', '等待播放'])
})
