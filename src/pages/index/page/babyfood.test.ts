/*
 * Opens the recipe list and single recipes in a browser and checks what they show and send.
 * Ordinary answers let a recipe be collected and released again; prepared ones bring mixed fields,
 * markup, gaps and refusals. The last entry of `requests` is compared only once the words of its
 * answer are on the screen, which makes sure that it is the request meant.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { currentPage } from '@/host/navigation'
import { mother, openApp } from '../../../../tests/app'
import { miss, open, read, tap } from '../../../../tests/user'

const detail = '/index.php/v2/finding/findDetail'

test('a parent finds a recipe, collects it and lets it go', async () => {
  const { requests, world } = openApp('/pages/index/page/foodlist', { stored: mother })
  await open('南瓜小米粥')
  await read('适用年龄：8-12月')
  await open('收藏')
  await read('收藏成功')
  expect(world.users[0]!.collectedRecipes).toContain('1')
  // `type` is '1' for collecting and '2' for letting go; the other fields stay the same in both
  // requests.
  const fields = { uid: '1001', id: '1', type: '1', status: '2', is_food: '2' }
  expect(requests.at(-1)).toEqual({ path: '/v2/Finding/collection', fields })
  await open('收藏')
  await read('取消收藏成功')
  expect(requests.at(-1)!.fields).toEqual({ ...fields, type: '2' })
})

/**
 * Fills rival fields at once, so that the words on the page tell which one was taken: '1-3' in
 * years for a video, '8' in months otherwise. With `isCollect` at '1' the first tap lets the
 * recipe go.
 */
const record = {
  title: '软饭',
  age_title: '1-3',
  age_titie: '8',
  label: '短说明',
  describe: '长说明',
  content: '<ol><li>煮熟</li></ol><img src="x" onerror="document.title = \'taken\'">',
  isCollect: '1',
}

// The last two rows expect the same, since a type that is not known is treated as an article.
test.for([
  ['video', '适用年龄：1-3岁', '短说明', '长说明', '3'],
  ['article', '适用年龄：8月', '长说明', '煮熟', '2'],
  ['other', '适用年龄：8月', '长说明', '煮熟', '2'],
] as const)('a recipe of type %s', async ([type, age, about, steps, status]) => {
  const { requests } = openApp(`/pages/index/page/babyfood?coursId=3&course_type=${type}`, {
    stored: mother,
    replies: { [detail]: record, '/v2/Finding/collection': { code: 203, msg: '请稍后再试' } },
  })
  await read(age)
  await read(about)
  await read(steps)
  expect(document.querySelector('video') !== null).toBe(type === 'video')
  // The content is inserted as markup, but its event handler must not get into the page.
  expect(document.querySelector('[onerror]')).toBeNull()
  await open('收藏')
  await read('请稍后再试')
  // The `status` depends on the kind of recipe: '3' for a video and '2' for the rest.
  expect(requests.at(-1)!.fields).toMatchObject({ type: '2', status })
})

test('without an answer there is nothing to collect', async () => {
  openApp('/pages/index/page/babyfood?coursId=3', { stored: mother, replies: { [detail]: null } })
  await expect.element(page.getByRole('button', { name: '收藏' })).toBeDisabled()
})

test('a visitor sees the recipes, and signs in to open one', async () => {
  openApp('/pages/index/page/foodlist')
  await open('南瓜小米粥')
  expect(currentPage.value?.route).toBe('/pages/register/quickLogin')
})

test('a film opened as an article shows as a film, and its shared link names it', async () => {
  // The spy keeps the real clipboard out of it and holds the copied text.
  const copy = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  openApp('/pages/index/page/babyfood?coursId=3&course_type=article', {
    replies: { [detail]: { title: '软饭', video_address: 'x.mp4', describe: '<p>煮熟</p>' } },
  })
  await read('煮熟')
  await miss('<p>')
  for (const button of ['分享', '微信', '复制链接']) await tap(button)
  // The link names the type first although the page was opened with the id first, and it keeps
  // `article` even though a film is shown.
  expect(copy.mock.calls[0]![0]).toMatch(/babyfood\?course_type=article&coursId=3$/)
})

test('a gap in the list hides no recipe', async () => {
  // The null entry has to be passed over without taking the recipe after it along.
  const data = [null, { id: 1, title: '南瓜小米粥' }]
  openApp('/pages/index/page/foodlist', {
    replies: { '/v2/Healthy/articlesCouseAgeList': { code: 200, data } },
  })
  await read('南瓜小米粥')
})
