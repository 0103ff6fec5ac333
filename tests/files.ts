import { vi } from 'vitest'

/**
 * From now on the phone's file picker answers with these files, or is dismissed when there are none.
 * Returns the file fields that asked.
 */
export function pickFiles(...files: File[]) {
  const asked: HTMLInputElement[] = []
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (
    this: HTMLInputElement,
  ) {
    asked.push(this)
    const chosen = new DataTransfer()
    files.forEach((file) => chosen.items.add(file))
    this.files = chosen.files
    this.dispatchEvent(new Event(files.length ? 'change' : 'cancel'))
  })
  return asked
}

/** A picture that can be drawn and made smaller. */
export async function photo() {
  const canvas = new OffscreenCanvas(4, 4)
  canvas.getContext('2d')
  return new File([await canvas.convertToBlob()], 'photo.png', { type: 'image/png' })
}

/** A file that only calls itself a picture: enough for an upload. */
export const pictureFile = () => new File(['picture'], 'picture.png', { type: 'image/png' })

/** A silent sound of some seconds. A video element plays it too. */
export function silence(seconds: number) {
  const rate = 8000
  const size = seconds * rate
  const header = new DataView(new ArrayBuffer(44))
  const write = (at: number, text: string) =>
    [...text].forEach((letter, index) => header.setUint8(at + index, letter.charCodeAt(0)))
  write(0, 'RIFF')
  header.setUint32(4, 36 + size, true)
  write(8, 'WAVEfmt ')
  header.setUint32(16, 16, true)
  header.setUint16(20, 1, true)
  header.setUint16(22, 1, true)
  header.setUint32(24, rate, true)
  header.setUint32(28, rate, true)
  header.setUint16(32, 1, true)
  header.setUint16(34, 8, true)
  write(36, 'data')
  header.setUint32(40, size, true)
  return new File([header, new Uint8Array(size).fill(128)], 'silence.wav', { type: 'audio/wav' })
}
