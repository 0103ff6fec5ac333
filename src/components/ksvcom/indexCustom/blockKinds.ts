import type { Component } from 'vue'
import AddressBlock from './blocks/AddressBlock.vue'
import ButtonBlock from './blocks/ButtonBlock.vue'
import CouponBlock from './blocks/CouponBlock.vue'
import CourseBlock from './blocks/CourseBlock.vue'
import ExpertBlock from './blocks/ExpertBlock.vue'
import GoodsBlock from './blocks/GoodsBlock.vue'
import IconBlock from './blocks/IconBlock.vue'
import ImageBlock from './blocks/ImageBlock.vue'
import LiveBlock from './blocks/LiveBlock.vue'
import NoticeBlock from './blocks/NoticeBlock.vue'
import PictureTextBlock from './blocks/PictureTextBlock.vue'
import PromotionBlock from './blocks/PromotionBlock.vue'
import QuotationBlock from './blocks/QuotationBlock.vue'
import SearchBlock from './blocks/SearchBlock.vue'
import SlideBlock from './blocks/SlideBlock.vue'
import SpaceBlock from './blocks/SpaceBlock.vue'
import StatisticsBlock from './blocks/StatisticsBlock.vue'
import TitleBlock from './blocks/TitleBlock.vue'
import VideoBlock from './blocks/VideoBlock.vue'
import WindowBlock from './blocks/WindowBlock.vue'

/** What draws each kind of block. "advertisement" has none: only a mini-program host shows one. */
export const blockKinds: Record<string, Component | undefined> = {
  slide: SlideBlock,
  video: VideoBlock,
  fenlei: IconBlock,
  search: SearchBlock,
  address: AddressBlock,
  notice: NoticeBlock,
  title: TitleBlock,
  image: ImageBlock,
  button: ButtonBlock,
  space: SpaceBlock,
  window: WindowBlock,
  pictxt: PictureTextBlock,
  recommendList: PictureTextBlock,
  statistics: StatisticsBlock,
  quotationList: QuotationBlock,
  courselist: CourseBlock,
  goodlist: GoodsBlock,
  coupon: CouponBlock,
  group: PromotionBlock,
  seckill: PromotionBlock,
  bargain: PromotionBlock,
  expertlist: ExpertBlock,
  live: LiveBlock,
}
