/** Somebody of the sample community. They write, like and follow, but have no account. */
export interface Neighbour {
  uid: string
  nickname: string
  /** What a shop sells; a parent has none. */
  trade?: number
}

export const trades = [
  { id: 1, name: '母婴用品' },
  { id: 2, name: '食品辅食' },
  { id: 3, name: '童装童鞋' },
  { id: 4, name: '图书玩具' },
  { id: 5, name: '孕产服务' },
]

export const parents: Neighbour[] = [
  ...['豆豆妈妈', '乐乐爸爸', '米粒妈妈', '小满妈妈', '糖糖妈妈', '安安爸爸', '橙子妈妈'],
  ...['果果妈妈', '年糕爸爸', '团团妈妈', '七七妈妈', '禾禾妈妈', '小树爸爸', '朵朵妈妈'],
].map((nickname, position) => ({ uid: String(2001 + position), nickname }))

export const shops: Neighbour[] = [
  { uid: '3001', nickname: '小满母婴馆', trade: 1 },
  { uid: '3002', nickname: '一勺辅食铺', trade: 2 },
  { uid: '3003', nickname: '棉朵童装', trade: 3 },
  { uid: '3004', nickname: '萤火虫童书屋', trade: 4 },
  { uid: '3005', nickname: '十月好孕', trade: 5 },
]

export const neighbours = [...parents, ...shops]
