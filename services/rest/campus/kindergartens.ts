/*
 * Presents the kindergartens to visitors and takes enrolments, without asking for a sign-in. The
 * data comes from fixed content, and kindergartenById turns a requested id into a record or a
 * refusal. cover, distanceOf and environmentOf derive the pictures and the readable distance, so
 * that the handlers agree on them. Enrolments are the one thing written to `world`.
 */
import type { Garden } from '../../../src/api/campus.ts'
import { picture, type Call } from '../../call.ts'
import {
  kindergartens as all,
  openClasses,
  places,
  type Kindergarten,
} from '../content/kindergartens.ts'
import { pageOf, Refusal, type Operations } from '../operations.ts'

/** What anybody may see of the kindergartens. The paths under "Garden" answer bare bodies. */
export const kindergartens: Operations = {
  '/v2/Homes/getStoreList'({ page, size }, _world, call) {
    // A missing, zero or unreadable page becomes 1. Such a size becomes undefined, which leaves
    // the choice to pageOf.
    const shown = pageOf(all, Number(page) || 1, Number(size) || undefined)
    const data = shown.map((one) => {
      const { id, address, price } = one
      return { id: Number(id), img: cover(one, call), address, price, distance: distanceOf(one) }
    })
    return { data }
  },
  '/v2/Garden/gardenList'(_fields, _world, call) {
    // The distance goes out here as a plain number of metres, not as the text that distanceOf
    // makes for the other paths.
    return all.map((one): Garden => {
      const { id, name, address, price, metres: distance, families: people_num } = one
      return { id: Number(id), img: cover(one, call), name, distance, people_num, address, price }
    })
  },
  '/v2/Garden/gardenDetail'({ id }, _world, call) {
    const garden = kindergartenById(id)
    // Of the pair `years`, the first is sent as the year of building and the second as the year of
    // opening.
    const gardenInfo = {
      img: cover(garden, call),
      name: garden.name,
      address: garden.address,
      distance: distanceOf(garden),
      label: garden.labels,
      build_time: `${garden.years[0]}年`,
      start_time: `${garden.years[1]}年`,
      teacher: garden.teacher.name,
      phone: garden.teacher.phone,
    }
    return { gardenInfo, gardenEnvironment: environmentOf(garden, call) }
  },
  '/v2/Garden/oneGardenEnvironmentList'({ id }, _world, call) {
    const pictures = environmentOf(kindergartenById(id), call)
    // Groups the flat list by kind of place, in the order of `places`. The ids were given before
    // the grouping, so they run on from one group to the next.
    return Object.keys(places).map((name) => ({
      name,
      img: pictures.filter(({ typeName }) => typeName === name),
    }))
  },

  '/v2/Healthys/getStoreStudent'({ store_id }, _world, call) {
    const garden = kindergartenById(store_id)
    const data = {
      name: garden.name,
      img: cover(garden, call),
      desc: garden.introduction,
      classList: openClasses,
      activity_content: garden.offer,
      label: garden.labels,
    }
    return { code: 200, data }
  },
  '/v2/Recommend/addStoreStudent'(fields, { enrolments }) {
    // The result isn't needed; the call stops an enrolment for an id that doesn't exist before it
    // is stored.
    kindergartenById(fields.store_id)
    // The request's fields are kept whole, as they came.
    enrolments.push(fields)
    return { code: 200, msg: '报名成功' }
  },
}

export function kindergartenById(id: string | undefined) {
  // Ids are compared as text, so "1" matches and "01" doesn't.
  const garden = all.find((garden) => garden.id === id)
  if (!garden) throw new Refusal('园区不存在')
  return garden
}

/**
 * Flattens the kinds and their places into one list, then numbers it from 1. If the first kind had
 * two places and the second three, the second would get the ids 3 to 5. Adding a place in the
 * middle shifts the ids after it.
 */
export function environmentOf(garden: Kindergarten, call: Call) {
  return Object.entries(places)
    .flatMap(([typeName, names]) => names.map((name) => ({ typeName, name })))
    .map((place, index) => ({
      id: index + 1,
      ...place,
      img: picture(call, 'article', place.name + garden.id),
    }))
}

const cover = ({ name }: Kindergarten, call: Call) => picture(call, 'article', name)

/**
 * 999 gives "999m", 1000 gives "1km" and 1250 gives "1.25km".
 */
const distanceOf = ({ metres }: Kindergarten) =>
  metres < 1000 ? `${metres}m` : `${metres / 1000}km`
