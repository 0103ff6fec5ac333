export interface Dots {
  indicatorColor?: string
  indicatorActiveColor?: string
}

/** The style that gives a swipe's dots their configured colours. */
export const dotColours = ({ indicatorColor, indicatorActiveColor }: Dots) => ({
  '--van-swipe-indicator-inactive-background': indicatorColor,
  '--van-swipe-indicator-active-background': indicatorActiveColor,
})
