/*
 * Turns a position into a rough address without asking any service. The table is parsed once, when
 * the module loads, into a list of cities with their coordinates. A lookup measures the distance
 * from the position to each of them and answers with the nearest, unless even that one is too far
 * away.
 */
import type { Address, Coordinates } from './location'

export interface City extends Coordinates {
  province: string
  city: string
}

// The capitals of the provinces and the biggest other cities: enough to name a position roughly.
export const cities: City[] = `
  北京市 北京市 39.90 116.41, 天津市 天津市 39.08 117.20, 上海市 上海市 31.23 121.47
  重庆市 重庆市 29.56 106.55, 河北省 石家庄市 38.04 114.51, 河北省 唐山市 39.63 118.18
  山西省 太原市 37.87 112.55, 内蒙古自治区 呼和浩特市 40.84 111.75
  辽宁省 沈阳市 41.81 123.43, 辽宁省 大连市 38.91 121.61, 吉林省 长春市 43.82 125.32
  黑龙江省 哈尔滨市 45.80 126.53, 江苏省 南京市 32.06 118.80, 江苏省 苏州市 31.30 120.59
  江苏省 无锡市 31.49 120.31, 江苏省 徐州市 34.21 117.28, 浙江省 杭州市 30.27 120.16
  浙江省 宁波市 29.87 121.54, 浙江省 温州市 27.99 120.70, 安徽省 合肥市 31.82 117.23
  福建省 福州市 26.07 119.30, 福建省 厦门市 24.48 118.09, 江西省 南昌市 28.68 115.86
  山东省 济南市 36.65 117.12, 山东省 青岛市 36.07 120.38, 河南省 郑州市 34.75 113.63
  河南省 洛阳市 34.62 112.45, 湖北省 武汉市 30.59 114.31, 湖南省 长沙市 28.23 112.94
  广东省 广州市 23.13 113.26, 广东省 深圳市 22.54 114.06, 广东省 佛山市 23.02 113.12
  广东省 东莞市 23.02 113.75, 广东省 汕头市 23.35 116.68
  广西壮族自治区 南宁市 22.82 108.37, 广西壮族自治区 桂林市 25.27 110.29
  海南省 海口市 20.04 110.20, 四川省 成都市 30.57 104.07, 贵州省 贵阳市 26.65 106.63
  云南省 昆明市 24.88 102.83, 西藏自治区 拉萨市 29.65 91.11, 陕西省 西安市 34.34 108.94
  甘肃省 兰州市 36.06 103.83, 青海省 西宁市 36.62 101.78
  宁夏回族自治区 银川市 38.49 106.23, 新疆维吾尔自治区 乌鲁木齐市 43.83 87.62
  新疆维吾尔自治区 喀什市 39.47 75.99, 香港特别行政区 香港 22.32 114.17
  澳门特别行政区 澳门 22.20 113.54, 台湾省 台北市 25.03 121.57`
  .split(/[,\n]/)
  .filter((line) => line.trim())
  .map((line) => {
    // The fields are separated by single spaces, in the order province, city, latitude, longitude,
    // so a name must not contain a space. A comma or a line break ends an entry.
    const [province = '', city = '', latitude, longitude] = line.trim().split(' ')
    return { province, city, latitude: Number(latitude), longitude: Number(longitude) }
  })

/**
 * In kilometres, like the result of distance. Without this limit a position abroad would get the
 * address of a Chinese city.
 */
const reach = 1000

/** The address of the nearest known city, if one lies within reach. */
export function findAddress(position: Coordinates): Address | undefined {
  const distances = cities.map((city) => distance(position, city))
  // On a tie, indexOf below picks the city that comes first in the list.
  const nearest = Math.min(...distances)
  if (nearest > reach) return
  const { province, city } = cities[distances.indexOf(nearest)]!
  return { country: '中国', province, city, district: '' }
}

/** In kilometres, exact enough between neighbours. */
function distance(from: Coordinates, to: Coordinates) {
  const perDegree = 111
  // A degree of longitude shrinks with the cosine of the latitude, while one of latitude stays at
  // about 111 km. From 30.2, 120.3 to 杭州市 at 30.27, 120.16 the differences are 0.07 and 0.14 ×
  // 0.864 = 0.121 degrees, which makes about 15.5 km.
  const narrowing = Math.cos((from.latitude * Math.PI) / 180)
  return (
    perDegree * Math.hypot(from.latitude - to.latitude, (from.longitude - to.longitude) * narrowing)
  )
}
