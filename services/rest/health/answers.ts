/*
 * Keeps one health file for each baby, made empty when it is first asked for, with the answers as
 * option values in a set. Vaccinations and the uniting of two babies write into it.
 */
import type { Baby, World } from '../../world.ts'
import { optionOf, sections } from '../content/healthFiles.ts'
import type { Dose } from '../content/vaccines.ts'

export function fileOf({ id }: Baby, { healthFiles }: World) {
  if (!healthFiles.has(id)) healthFiles.set(id, { temperature: '', chosen: new Set() })
  return healthFiles.get(id)!
}

/** The file names the vaccine, not the dose. */
export function tickVaccine(dose: Dose, baby: Baby, world: World) {
  fileOf(baby, world).chosen.add(optionOf(dose))
}

/** One file gets what only the other one knows. */
export function uniteFiles(baby: Baby, other: Baby, world: World) {
  const [file, added] = [fileOf(baby, world), fileOf(other, world)]
  file.temperature ||= added.temperature
  for (const { options, isSingle } of sections) {
    const isAnswered = options.some(({ value }) => file.chosen.has(value))
    // A second choice would contradict the first, so the baby's own answer stays; other sections
    // get the answers of both.
    if (isSingle && isAnswered) continue
    for (const { value } of options) if (added.chosen.has(value)) file.chosen.add(value)
  }
}
