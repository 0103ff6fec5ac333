import { areaList } from '@vant/area-data'

const byPinyin = new Intl.Collator('zh-u-co-pinyin')

/**
 * Each letter, and a character that no city of it comes before. They are everyday ones, since browsers
 * file the rare ones in different places.
 */
const letters = [...'ABCDEFGHJKLMNPQRSTWXYZ']
const starts = [...'阿八擦搭鹅发该哈鸡喀拉妈拿趴七然三他挖西压栽']

/** Characters that a city's name reads otherwise than the dictionary does first. */
const soundsLike: Record<string, string> = { 重: '崇', 长: '常', 厦: '夏', 朝: '潮', 漯: '洛' }
const asSpoken = (city: string) => city.replace(/^./, (first) => soundsLike[first] ?? first)

function letterOf(city: string) {
  return letters[starts.filter((start) => byPinyin.compare(start, asSpoken(city)) <= 0).length - 1]
}

const cities = Object.values(areaList.city_list)
  .filter((name) => /(市|州|盟|地区)$/.test(name))
  .map((name) => name.replace(/市$/, ''))
  .sort((one, other) => byPinyin.compare(asSpoken(one), asSpoken(other)))
  .map((name) => ({ name, letter: letterOf(name) }))

export const cityIndex = letters
  .map((letter) => ({
    letter,
    names: cities.filter((city) => city.letter === letter).map(({ name }) => name),
  }))
  .filter(({ names }) => names.length)
