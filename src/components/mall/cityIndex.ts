import { areaList } from '@vant/area-data'

const byPinyin = new Intl.Collator('zh-u-co-pinyin')

/** The first character of each letter, in the order of their sounds. */
const letters = [...'ABCDEFGHJKLMNOPQRSTWXYZ']
const starts = [...'吖八嚓哒妸发旮哈讥咔垃妈拏噢妑七呥仨它穵夕丫帀']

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
