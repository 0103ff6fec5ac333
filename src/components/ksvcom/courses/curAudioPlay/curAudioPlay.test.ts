import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { globalData } from '@/app-global'
import { currentPage } from '@/host/navigation'
import { openComponent } from '../../../../../tests/app'
import { isReady } from '../../../../../tests/user'
import curAudioPlay from './curAudioPlay.vue'

const button = page.getByRole('button', { name: '正在播放 睡前故事' })

test.for([
  ['article', '/subpages/articleDetail/articleDetail'],
  [undefined, '/subpages/audioPlayDetail/audioPlayDetail'],
] as const)('the floating button leads back to what plays (%s)', async ([playMusictype, route]) => {
  openComponent(curAudioPlay)
  Object.assign(globalData, { isPlay: true, playMusicid: 7, playMusictype, musicName: '睡前故事' })
  await button.click()
  expect(currentPage.value).toMatchObject({ route, query: { id: '7' } })
})

test('it stays away while nothing plays', async () => {
  globalData.isPlay = false
  openComponent(curAudioPlay)
  await isReady()
  await expect.element(button).not.toBeInTheDocument()
})
