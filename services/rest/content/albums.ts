import { daysAgo } from '../../dates.ts'

export interface Album {
  id: string
  /** A family, or the kindergartens for what every class has. */
  owner: string
  name: string
}

export interface Photo {
  id: string
  owner: string
  /** Empty for a photo that is in the timeline alone. */
  album: string
  date: string
  text: string
  /** An uploaded picture; without one the text is drawn. */
  address: string
}

export const classOwner = 'class'

/** Each album with the number of days on which photos were taken, and what they show. */
const samples: [owner: string, name: string, days: number, subjects: string[]][] = [
  ['1001', '小柚子的第一年', 48, ['笑了', '洗澡', '会坐了', '辅食', '醒来', '和妈妈']],
  ['1001', '周末去哪儿', 12, ['森林', '推车', '和爸爸', '晒太阳']],
  ['1001', '橙橙的作品', 6, ['画', '积木', '贺卡']],
  [classOwner, '班级日常', 10, ['笑脸', '绘本', '好朋友', '积木', '午睡']],
  [classOwner, '户外时光', 5, ['户外', '奔跑', '运动', '戏水']],
]

const photosOfDay = [3, 5, 2, 6, 1, 4]

export function createAlbums() {
  const albums = samples.map(([owner, name], index): Album => ({ id: `${index + 1}`, owner, name }))
  const photos = samples.flatMap(([owner, , days, subjects], index) =>
    range(days).flatMap((day) =>
      range(photosOfDay[(day + index) % photosOfDay.length]!).map((shot): Photo => {
        const id = `${(index + 1) * 1000 + day * 10 + shot}`
        const date = daysAgo(1 + day * 5 * (index + 1))
        const text = subjects[(day + shot) % subjects.length] + id
        return { id, owner, album: albums[index]!.id, date, text, address: '' }
      }),
    ),
  )
  return { albums, photos }
}

const range = (length: number) => Array.from({ length }, (_, index) => index)
