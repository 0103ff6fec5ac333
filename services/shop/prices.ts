/** Holders of a member card pay nine tenths. */
export const memberPrice = (price: number) => Math.round(price * 90) / 100
