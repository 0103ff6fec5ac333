/** The palette's `--ink`. */
const ink = '#2b3440'
const leastContrast = 4.5

/**
 * A colour in which words read on a ground: the wished one if it does. A ground that isn't written
 * as hex digits is taken on trust.
 */
export function readableOn(ground: string | undefined, wish: 'white' | 'dark') {
  const choices = wish === 'white' ? ['#fff', ink, '#000'] : [ink, '#fff', '#000']
  if (!ground || !/^#([\da-f]{3}){1,2}$/i.test(ground)) return choices[0]
  return choices.find((colour) => contrast(colour, ground) >= leastContrast)
}

function contrast(...colours: [string, string]) {
  const lights = colours.map((colour) => luminance(colour) + 0.05)
  return Math.max(...lights) / Math.min(...lights)
}

function luminance(colour: string) {
  const digits = colour.length === 4 ? colour.replace(/\w/g, '$&$&') : colour
  return [0.2126, 0.7152, 0.0722].reduce((sum, weight, channel) => {
    const value = Number.parseInt(digits.slice(1 + channel * 2, 3 + channel * 2), 16) / 255
    return sum + weight * (value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4)
  }, 0)
}
