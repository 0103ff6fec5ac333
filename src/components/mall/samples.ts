const env = import.meta.env

/** The operator's sample content in the mall. Commas part the entries of a list. */
export const samples = {
  searchHint: env.VITE_MALL_SEARCH_HINT ?? '睡袋',
  searchWords: (env.VITE_MALL_SEARCH_WORDS ?? '纸尿裤,辅食,睡袋,绘本').split(',') as string[],
  /** Goods of the shop, each as "id:name". */
  discoveries: String(
    env.VITE_MALL_DISCOVERIES ??
      '1136605:睡前故事绘本礼盒,1136612:宝宝居家护理箱,1136614:婴儿电子体温计,1136621:孕妇侧睡枕',
  )
    .split(',')
    .map((entry) => entry.split(':'))
    .map(([id = '', name = '']) => ({ id, name })),
  /** Two addresses that the service leaves in the picture of the goods of the day. */
  strayPictures: (env.VITE_MALL_STRAY_PICTURES?.split(',') ?? []) as string[],
}
