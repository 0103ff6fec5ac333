import type { Value } from '@/utils/values'

export interface GoodsPictures {
  name?: string
  cover?: string
  slide?: string[]
  /** 1: the frame is square. */
  slideSpecif?: Value
  video?: string
  /** The address of a panorama. */
  vrurl?: string
}
