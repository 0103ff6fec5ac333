import { operator } from '@/operator'

/** What a page without a share of its own sends: the app itself. */
export const appCard = {
  href: operator.downloadPage,
  title: 'Pomelune',
  summary: operator.slogan,
  imageUrl: operator.logo,
}
