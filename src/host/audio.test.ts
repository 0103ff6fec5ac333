/*
 * Plays real, silent sound files in the browser and records which events reach the handlers. The
 * tests cover the shared background sound, a sound of its own from createSound, and the playlist.
 * Because the browser reports late, they poll for the events instead of expecting them at once.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { backgroundAudio, createSound } from './audio'
import { audioPlayer } from './playlist'
import { silence } from '../../tests/files'

/** Browsers play nothing before the first tap. */
beforeEach(() => userEvent.click(document.body))

test('setting the source plays, and both listeners hear of it', async () => {
  onTestFinished(() => backgroundAudio.stop())
  const player = vi.fn()
  const earlierPage = vi.fn()
  const page = vi.fn()
  backgroundAudio.on('play', player, 'player')
  backgroundAudio.on('play', earlierPage)
  // Registered without a listener name, this and the line before both count as the page, so the
  // later handler replaces the earlier one. The player's handler has a slot of its own and stays.
  backgroundAudio.on('play', page)
  expect([backgroundAudio.paused, backgroundAudio.duration]).toEqual([true, 0])

  backgroundAudio.src = URL.createObjectURL(silence(5))
  // Set after the source has already started playing, the title still reaches the phone's
  // controls, because they are filled in a microtask.
  backgroundAudio.title = '摇篮曲'
  await expect.poll(() => page.mock.calls.length).toBe(1)
  expect(player).toHaveBeenCalledOnce()
  expect(earlierPage).not.toHaveBeenCalled()
  await expect.poll(() => backgroundAudio.duration).toBe(5)
  expect(navigator.mediaSession.metadata?.title).toBe('摇篮曲')

  backgroundAudio.seek(3)
  await expect.poll(() => backgroundAudio.currentTime).toBeGreaterThanOrEqual(3)
})

test('a browser that wants a tap first leaves the sound paused, without an error', async () => {
  // The object is shared by the tests in this module, so its sound must be stopped, and handlers
  // from an earlier test stay until the same listener sets a new one.
  onTestFinished(() => backgroundAudio.stop())
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockRejectedValueOnce(
    new DOMException('', 'NotAllowedError'),
  )
  const heard: string[] = []
  backgroundAudio.on('pause', () => heard.push('pause'))
  backgroundAudio.on('error', () => heard.push('error'))
  backgroundAudio.on('play', () => heard.push('play'))

  backgroundAudio.src = URL.createObjectURL(silence(5))
  // The element never began to play and so fires no pause itself; this one is told by the catch in
  // play. The mock rejects once, so the next try reaches the real method.
  await expect.poll(() => heard).toEqual(['pause'])
  expect(backgroundAudio.paused).toBe(true)

  backgroundAudio.play()
  await expect.poll(() => heard).toEqual(['pause', 'play'])
})

test('stop and end are told as such, not as a pause', async () => {
  const sound = createSound(URL.createObjectURL(silence(0.3)))
  const heard: string[] = []
  for (const event of ['play', 'pause', 'stop', 'ended', 'error'] as const) {
    sound.on(event, () => heard.push(event))
  }
  sound.play()
  // A browser also fires pause when a sound ends. The element is already ended by then, so that
  // pause is dropped.
  await expect.poll(() => heard).toEqual(['play', 'ended'])
  sound.src = URL.createObjectURL(silence(5))
  sound.play()
  await expect.poll(() => heard).toEqual(['play', 'ended', 'play'])
  sound.stop()
  // The stop is told by the method itself, while the browser's pause that follows is held back by
  // the stopped flag.
  await expect.poll(() => heard).toEqual(['play', 'ended', 'play', 'stop'])
  expect(sound.currentTime).toBe(0)

  // Nothing calls play here: failing to load the source is enough for an error.
  sound.src = 'blob:gone'
  await expect.poll(() => heard.at(-1)).toBe('error')
})

test('the playlist waits for the first play, goes on by itself and ends with its last track', async () => {
  onTestFinished(() => audioPlayer.stop())
  const track = (id: number, seconds: number) => ({
    id,
    title: `第${id}首`,
    cover: '',
    url: URL.createObjectURL(silence(seconds)),
  })
  // The second argument is an index from 0, so this picks the track with id 2.
  audioPlayer.load([track(1, 5), track(2, 0.3), track(3, 0.3)], 1)
  expect([audioPlayer.track?.id, audioPlayer.paused]).toEqual([2, true])

  audioPlayer.play()
  await expect.poll(() => audioPlayer.track?.id).toBe(3)
  await expect.poll(() => audioPlayer.paused).toBe(true)
  expect(audioPlayer.track?.id).toBe(3)

  audioPlayer.play(0)
  await expect.poll(() => audioPlayer.paused).toBe(false)
  expect(audioPlayer.track?.id).toBe(1)
})
