export interface Store {
  id: number
  name: string
  city: string
  district: string
  street: string
  lat: number
  lng: number
}

export const stores: Store[] = [
  {
    id: 901,
    name: '柚子路店',
    city: '杭州市',
    district: '西湖区',
    street: '柚子路8号',
    lat: 30.2741,
    lng: 120.1551,
  },
  {
    id: 902,
    name: '桂花巷店',
    city: '杭州市',
    district: '西湖区',
    street: '桂花巷66号',
    lat: 30.2592,
    lng: 120.1302,
  },
  {
    id: 903,
    name: '江畔店',
    city: '杭州市',
    district: '滨江区',
    street: '听潮路120号',
    lat: 30.2084,
    lng: 120.212,
  },
  {
    id: 904,
    name: '梧桐里店',
    city: '上海市',
    district: '徐汇区',
    street: '梧桐里25号',
    lat: 31.1885,
    lng: 121.4365,
  },
]

/** In yuan for a parcel; every other province costs `usualPostFee`. */
export const postFees = [
  { fee: 6, provinces: ['浙江', '上海', '江苏', '安徽'] },
  { fee: 18, provinces: ['新疆', '西藏', '青海', '内蒙古'] },
]
export const usualPostFee = 10

/** The shop's own riders. Amounts are in yuan. */
export const riders = { city: '杭州市', leastTotal: 59, fee: 5, freeFrom: 129 }

/** An order takes one of those whose `limit` its goods reach. Type 4 takes off the delivery. */
export const promotions = [
  { id: 601, name: '满99元包邮', desc: '包邮', type: 4, value: 0, limit: 99 },
  { id: 602, name: '满199元减20元', desc: '满减', type: 1, value: 20, limit: 199 },
]
