import { resolveRpx } from '@/styles/rpx'
import type { Value } from '@/utils/values'

/** Sizes, colours and alignments as the shop configures them. */
export type Style = Record<string, Value | undefined>

/** The shop measures in pixels of a design that is 375 wide. Whatever is no size stays. */
export function toRpx(value?: Value) {
  return Number(value) > 0 ? `${Number(value) * 2}rpx` : value
}

/** Turns a style's sizes into rpx: all of them, or only those named. */
export function scaled(style: Style, names = Object.keys(style)): Style {
  return mapValues(style, (value, name) => (names.includes(name) ? toRpx(value) : value))
}

/** A style that an element can take. A size that was left without a unit is in pixels. */
export function css(style?: Style | null) {
  return mapValues(style ?? {}, (value) =>
    Number(value) ? `${value}px` : resolveRpx(String(value ?? '')),
  )
}

function mapValues<To>(style: Style, change: (value: Value | undefined, name: string) => To) {
  return Object.fromEntries(
    Object.entries(style).map(([name, value]) => [name, change(value, name)]),
  )
}
