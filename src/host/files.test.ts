/*
 * Runs the file helpers in a browser with real blobs and canvases, replacing only the file
 * chooser, `fetch` or link clicks where a test needs to steer them. Local addresses carry the
 * data: one helper answers an address, and another helper or the test reads it back to check size,
 * type or name.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { download, upload } from './files'
import { chooseImages, chooseVideo, exportCanvas, saveToAlbum } from './pictures'
import { feedback } from './feedback'
import { pickFiles, silence } from '../../tests/files'

// Without this a replaced `fetch` or `click` would leak into the next test.
afterEach(() => vi.restoreAllMocks())

async function drawPicture(width: number, height: number) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'))
  return new File([blob!], 'baby.png', { type: 'image/png' })
}

async function sizeOf(address: string) {
  const picture = new Image()
  picture.src = address
  await picture.decode()
  return [picture.naturalWidth, picture.naturalHeight]
}

test('chosen pictures come small and can be shown and sent', async () => {
  const picture = await drawPicture(2560, 1280)
  // Three files meet a limit of 2: `chooseFiles` keeps the first two.
  const fields = pickFiles(picture, picture, picture)
  const addresses = (await chooseImages({ count: 2 }))!
  expect(fields).toMatchObject([{ accept: 'image/*', multiple: true }])
  expect(addresses).toHaveLength(2)
  // Both sides are halved, so the ratio of 2:1 stays.
  expect(await sizeOf(addresses[0]!)).toEqual([1280, 640])

  // `upload` reads each local address with `fetch` too, so those calls must still reach the
  // browser's own; only the sending gets a made-up answer.
  const browserFetch = window.fetch
  const send = vi.spyOn(window, 'fetch').mockImplementation(async (input, init) => {
    if (String(input).startsWith('blob:')) return browserFetch(input, init)
    return new Response('{"code":200}')
  })
  const answer = await upload('/local/upload', {
    files: addresses.map((address, index) => ({ name: `file${index}`, address })),
    fields: { uid: '', id: 7, note: undefined },
  })
  expect(answer).toBe('{"code":200}')
  const body = send.mock.lastCall![1]!.body as FormData
  // The empty `uid` is sent and the undefined `note` is left out; fields come before files.
  expect([...body.keys()]).toEqual(['uid', 'id', 'file0', 'file1'])
  // The source was a PNG, so the type shows that choosing re-encoded it; `extensionOf` turns
  // "jpeg" into "jpg".
  expect(body.get('file0')).toMatchObject({ name: 'file0.jpg', type: 'image/jpeg' })
})

test('a dismissed choice answers nothing, also when the browser keeps silent about it', async () => {
  // The first click does nothing, so neither `change` nor `cancel` fires and the choice stays
  // open.
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementationOnce(() => {})
  const silent = chooseImages()
  const fields = pickFiles()
  expect(await chooseImages({ sources: ['camera'] })).toBeUndefined()
  expect(fields).toMatchObject([{ capture: 'environment' }])
  // Awaited only now, because the second choice is what ended the first; awaiting it earlier would
  // hang.
  expect(await silent).toBeUndefined()
  expect(document.querySelector('input[type=file]')).toBeNull()
})

test('a video that is too long is refused with a word', async () => {
  pickFiles(silence(5))
  // The same file passes a limit of 6 and fails one of 4.
  expect(await chooseVideo({ maxDuration: 6 })).toMatch(/^blob:/)
  expect(await chooseVideo({ maxDuration: 4 })).toBeUndefined()
  expect(feedback.toast?.text).toBe('视频不能超过4秒')
})

test('a part of a canvas becomes a picture', async () => {
  const canvas = Object.assign(document.createElement('canvas'), { width: 300, height: 200 })
  const address = await exportCanvas(canvas, { x: 10, y: 10, width: 100, height: 50 })
  expect(await sizeOf(address)).toEqual([100, 50])
})

test('saving to the album gives the file a name, makes a PNG of a drawing, and rejects when there is no file', async () => {
  const saved: string[] = []
  // A plain function, not an arrow, so that `this` is the clicked link and its file name can be
  // recorded.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
    this: HTMLAnchorElement,
  ) {
    saved.push(this.download)
  })
  await saveToAlbum(URL.createObjectURL(await drawPicture(10, 10)))
  const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"/>'
  await saveToAlbum(URL.createObjectURL(new Blob([drawing], { type: 'image/svg+xml' })))
  // The SVG must end in .png as well, which shows that it was converted.
  const png = expect.stringMatching(/^Pomelune-[\d-]{10}\.png$/)
  expect(saved).toEqual([png, png])
  await expect(saveToAlbum('/local/no/such/picture')).rejects.toThrow()
})

/** An answer of two halves; the second comes when `finish` is called. */
function answerSlowly() {
  // Replaced once the stream starts, so the function answered below looks it up at call time;
  // returning `finish` itself could hand out the empty one.
  let finish = () => {}
  vi.spyOn(window, 'fetch').mockImplementation(async (_input, init) => {
    const body = new ReadableStream({
      start(stream) {
        // A made-up response knows nothing of the signal, so the abort is passed on to its body by
        // hand.
        init?.signal?.addEventListener('abort', () => stream.error(init.signal!.reason))
        stream.enqueue(new Uint8Array(50))
        finish = () => {
          stream.enqueue(new Uint8Array(50))
          stream.close()
        }
      },
    })
    return new Response(body, { headers: { 'content-length': '100' } })
  })
  return () => finish()
}

test('a download tells its progress and ends in a local file', async () => {
  const finish = answerSlowly()
  const progress: number[] = []
  const task = download('/update', { onProgress: (percent) => progress.push(percent) })
  // Half of the 100 announced bytes gives 50 percent; the second half is held back until that was
  // heard.
  await expect.poll(() => progress).toEqual([50])
  finish()
  const { status, address } = await task.finished
  expect([status, progress]).toEqual([200, [50, 100]])
  // The browser's own `fetch` is needed again to read the local address.
  vi.restoreAllMocks()
  expect((await (await fetch(address)).blob()).size).toBe(100)
})

test('an aborted download rejects', async () => {
  answerSlowly()
  const started = vi.fn()
  const task = download('/update', { onProgress: started })
  // The first progress shows that the body is being read, so the abort strikes midway and not
  // before the answer.
  await expect.poll(() => started.mock.calls.length).toBe(1)
  task.abort()
  await expect(task.finished).rejects.toThrow()
})
