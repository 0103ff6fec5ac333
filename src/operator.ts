import baby from '@/assets/baby.svg'
import doctor from '@/assets/doctor.svg'
import pregnancy from '@/assets/pregnancy.svg'

/** Who runs the app. The long texts name these details in braces: {company}. */
export const operator = {
  company: import.meta.env.VITE_OPERATOR_COMPANY ?? 'Zelvora健康科技有限公司',
  companyShort: import.meta.env.VITE_OPERATOR_COMPANY_SHORT ?? 'Zelvora健康',
  slogan: import.meta.env.VITE_OPERATOR_SLOGAN ?? '一天一点，陪宝宝长大',
  officialAccount: import.meta.env.VITE_OPERATOR_OFFICIAL_ACCOUNT ?? 'pomelune-example',
  website: import.meta.env.VITE_OPERATOR_WEBSITE ?? 'https://www.pomelune.example',
  phone: import.meta.env.VITE_OPERATOR_PHONE ?? '400-000-0000',
  downloadPage:
    import.meta.env.VITE_OPERATOR_DOWNLOAD_PAGE ?? 'https://app.pomelune.example/index/web/index',
  logo: import.meta.env.VITE_OPERATOR_LOGO ?? new URL('static/icon.svg', location.href).href,
  /** The app's QR code; without one an invitation shares the REST service's, and pages show a sample. */
  qrPicture: import.meta.env.VITE_OPERATOR_QR_PICTURE as string | undefined,
  /** The QR code of the local mothers' group. */
  groupQrPicture: import.meta.env.VITE_OPERATOR_GROUP_QR_PICTURE ?? 'static/images/61babycode.png',

  /** The host of the pictures that the first profile shows; without one they come with the app. */
  pictureHost: import.meta.env.VITE_OPERATOR_PICTURE_HOST ?? 'static/images',

  /** The host of a web copy of the app, to which shared links lead; without one they lead to the app. */
  webHost: import.meta.env.VITE_OPERATOR_WEB_HOST as string | undefined,
  tipsCover:
    import.meta.env.VITE_OPERATOR_TIPS_COVER ??
    new URL('static/images/hyfx.jpg', location.href).href,

  /** Around where kindergartens are recommended, and what the map shows until the phone is located. */
  gardenSearchCentre: { lat: 34.76317, lng: 113.717716 },
  mapCentre: { latitude: 34.76441331127863, longitude: 113.71180644142844 },

  /** What the home pages show until a family has its own. */
  babyPicture: import.meta.env.VITE_OPERATOR_BABY_PICTURE ?? baby,
  pregnancyPicture: import.meta.env.VITE_OPERATOR_PREGNANCY_PICTURE ?? pregnancy,
  doctorPhoto: import.meta.env.VITE_OPERATOR_DOCTOR_PHOTO ?? doctor,
  doctorName: import.meta.env.VITE_OPERATOR_DOCTOR_NAME ?? '苏禾',
  hospital: import.meta.env.VITE_OPERATOR_HOSPITAL ?? 'Pomelune儿童诊所',

  /** What the role application shows once it is sent; commas part the two addresses. */
  applicationPictures: import.meta.env.VITE_OPERATOR_APPLICATION_PICTURES?.split(',') ?? [
    'static/images/application/person.png',
    'static/images/application/papers.png',
  ],
  sampleSound: import.meta.env.VITE_OPERATOR_SAMPLE_SOUND ?? 'static/media/lullaby.mp3',
  sampleFilm: import.meta.env.VITE_OPERATOR_SAMPLE_FILM ?? 'static/media/cooking.mp4',
  healthFilePicture:
    import.meta.env.VITE_OPERATOR_HEALTH_FILE_PICTURE ?? 'static/images/jiankangdangan/head.svg',

  /** The artwork of the private doctor's pages. */
  memberPicture: import.meta.env.VITE_OPERATOR_MEMBER_PICTURE ?? 'static/icon.svg',
  doctorSlide: import.meta.env.VITE_OPERATOR_DOCTOR_SLIDE ?? 'static/images/health/doc.jpg',
  pitchPicture: import.meta.env.VITE_OPERATOR_PITCH_PICTURE ?? 'static/images/doctor1.jpg',
  worryPicture: import.meta.env.VITE_OPERATOR_WORRY_PICTURE ?? 'static/images/health/worry.jpg',
  carePicture: import.meta.env.VITE_OPERATOR_CARE_PICTURE ?? 'static/images/xsqy1.jpg',
  presalePicture: import.meta.env.VITE_OPERATOR_PRESALE_PICTURE ?? 'static/images/doctor.jpg',

  /** The goods that the older home page shows in pictures; commas part their addresses. */
  banners:
    import.meta.env.VITE_OPERATOR_BANNERS?.split(',') ??
    ['pillow-banner', 'stories-banner', 'baby-care-banner', 'home-care-banner'].map(drawn),
  doctorBanners:
    import.meta.env.VITE_OPERATOR_DOCTOR_BANNERS?.split(',') ??
    ['care-box', 'thermometer'].map(drawn),
}

function drawn(name: string) {
  return `static/images/goods/${name}.svg`
}
