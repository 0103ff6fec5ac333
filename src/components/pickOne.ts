import { pickWheels } from './pickWheels'

interface Wheel<Option> {
  textOf?: (option: Option) => string | undefined
  /** Where the wheel opens; without it, at the first option. */
  start?: Option
}

/** Offers options on one wheel and answers the one that the user confirms. */
export async function pickOne<Option>(
  title: string,
  options: Option[],
  { textOf = String, start }: Wheel<Option> = {},
) {
  const answer = await pickWheels({
    title,
    wheels: [options.map((option, value) => ({ text: textOf(option) ?? '', value }))],
    start: [start === undefined ? 0 : Math.max(options.indexOf(start), 0)],
  })
  return answer && options[answer[0]!]
}
