/** What the course pages show in place of an empty list. */
export const noCourses = 'static/images/ksvimg/zw_cnntent.png'
export const nothingFound = 'static/images/ksvimg/zw_sousuo.png'
