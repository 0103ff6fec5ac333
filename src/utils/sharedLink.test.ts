/*
 * Checks shared links in both settings: without a web host a link must open the same content in
 * the app again, and with one it must have the exact address of the copy.
 */
import { expect, onTestFinished, test } from 'vitest'
import { config } from '@/config'
import { operator } from '@/operator'
import { mother, openApp } from '../../tests/app'
import { sharedTarget } from '../../tests/sharing'
import { open, read, tap } from '../../tests/user'
import { sharedLink, sharedRestLink } from './sharedLink'

test.for([
  ['/pages/mines/course?coursId=1', '营养师带你'],
  ['/pages/news/news-eat?article_id=281', '先看信号'],
  ['/pages/garden/educationDtl?id=1', '唱到句尾停一停'],
  ['/pages/index/page/babyfood?coursId=3&course_type=article', '三文鱼土豆泥'],
  ['/pages/index/page/FreturnCard?coursId=7001&course_type=article', '自己走了五步'],
] as const)('a friend who opens the link of %s reads the same', async ([target, words]) => {
  openApp(target, { stored: mother })
  await read(words)
  await open('分享')
  await tap('微信')
  const link = await sharedTarget()
  openApp(link)
  await read(words)
})

test('with a web copy of the app, links lead to the addresses there', () => {
  operator.webHost = 'https://web.example'
  // `operator` is shared by the tests, so the host is taken away even when an expectation fails.
  onTestFinished(() => void (operator.webHost = undefined))
  expect(sharedLink('/pages/index/page/babyfood?coursId=3')).toBe(
    'https://web.example/index/web/index/pages/index/page/babyfood?coursId=3',
  )
  // Here `webHost` only switches the link over; the address itself is built on `config.apiUrl`.
  expect(sharedRestLink('/pages/mines/course', '/pages/mines/course1', { coursId: 3 })).toBe(
    `${config.apiUrl}/index.php/v2/Index/index.html#/pages/mines/course1?coursId=3`,
  )
})
