/** Many calls prove nothing but an id that they know, so ids can't be guessed. */
export const newId = () => `1${digits(14)}`

export const newSmsCode = () => digits(6)

export const newToken = () => toHex(crypto.getRandomValues(new Uint8Array(24)))

export function toHex(bytes: Uint8Array) {
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
}

function digits(length: number) {
  const numbers = crypto.getRandomValues(new Uint32Array(length))
  return Array.from(numbers, (number) => number % 10).join('')
}
