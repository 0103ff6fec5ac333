/**
 * Holds the colours that the drawings share, so a change here shows wherever the name is used. The
 * single colours stand above namedTones because it reads them while the module loads. drawGoods
 * looks for the keys of namedTones at the end of its words.
 */
export const white = '#fff'
export const ink = '#3d4854'
export const leaf = '#2dc08c'
export const pine = '#1f9a70'
export const mint = '#a9e5cc'
export const pomelo = '#ffd36e'
export const amber = '#f6b545'
export const carrot = '#ff9f5a'
export const coral = '#ff8f77'
export const blush = '#ffb8a2'
export const sky = '#86c8ec'
export const lilac = '#b7a5e6'
export const cream = '#fff4dc'
export const wood = '#c08a5e'

/** The colours that goods are sold in, each with a darker one for its details. */
export const namedTones: Record<string, [main: string, dark: string]> = {
  奶白: ['#fffaf0', '#d9c9a8'],
  米白: ['#fffaf0', '#d9c9a8'],
  燕麦色: ['#d9bf98', wood],
  柚子黄: [pomelo, amber],
  蜜桃粉: [blush, coral],
  浅绿: [mint, leaf],
  薄荷绿: ['#6fd3ad', pine],
  墨绿: ['#2c6e58', '#1d4d3d'],
  雾蓝: ['#93b4cf', '#6d92b1'],
  浅灰: ['#bcc4cc', '#939da8'],
  深灰: ['#6b7580', ink],
  黑色: [ink, '#232a32'],
}
