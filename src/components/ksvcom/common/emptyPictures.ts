/** What the shop shows in place of what it lacks. */
export const noCourses = 'static/images/ksvimg/zw_cnntent.png'
export const nothingFound = 'static/images/ksvimg/zw_sousuo.png'
export const nothingConfigured = 'static/images/ksvimg/empty_img.png'
