/*
 * Follows one post between two parents: the mother publishes it, the other parent likes, keeps and
 * comments on it, and the mother answers. Every `openApp` gets the same `services`, so what one
 * parent leaves there is found by the next. The order of the steps is fixed, since the counts in
 * later texts, such as 查看2条回复, depend on the comments sent before.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { createServices } from '../services/index.ts'
import { expecting, mother, openApp, recordIn } from './app'
import { pickFiles, pictureFile } from './files'
import { chooseTab, goBack, isOn, open, read, tap, type, typeAt } from './user'

const title = '第一次翻身 & #1'
const sheet = page.getByRole('dialog', { name: '回复详情' })

/**
 * The button is looked up inside the bar because the page behind has buttons of the same name,
 * such as 回复. Waiting until the bar is gone keeps the next step from acting on it.
 */
async function send(words: string, button: string) {
  const bar = page.getByRole('dialog', { name: '写评论' })
  await type('评论内容', words)
  await bar.getByRole('button', { name: button }).click()
  await expect.element(bar).not.toBeInTheDocument()
}

async function openPost() {
  await chooseTab('发现')
  await open(title)
}

test('one parent posts, another answers, and both find it again', { timeout: 90_000 }, async () => {
  const services = createServices()
  const writer = openApp('/pages/index/page/addRelease', { stored: mother, services })
  await expect.element(page.getByRole('button', { name: '发布', exact: true })).toBeDisabled()
  pickFiles(pictureFile())
  await tap('添加图片')
  await read('选择上传类型')
  await tap('图片')
  await expect.element(page.getByAltText('第1张图片')).toBeInTheDocument()
  await typeAt('这个贴子距离火就差这个标题了', title)
  await tap('发布')
  await isOn('/pages/index/test')
  // The upload is expected with an empty `uid` and `token`, although a mother is signed in.
  expect(writer.sent('/v2/System/uploadFile')).toMatchObject([{ uid: '', token: '' }])
  // The title must arrive with its `&` and `#` unescaped and uncut. The pattern also fixes the
  // order of the fields, so a reordered record fails here.
  expect(recordIn(writer.sent('/v2/Comment/addPublish')[0])).toMatch(
    /^{"uid":"1001","title":"第一次翻身 & #1","content":"","url":"http.+\/files\/\d+"}$/,
  )

  openApp('/pages/index/test', { stored: expecting, services })
  await openPost()
  await read('暂时还没有人评论哦~')
  await tap('关注')
  await read('已关注')
  await tap('点赞')
  await read('点赞成功')
  await tap('收藏')
  await read('收藏成功')
  await tap('我来说两句...')
  await send('几个月翻的？', '发表')
  await read('热门评论(1)')
  goBack()
  await expect
    .element(page.getByRole('button', { name: '点赞' }).first())
    .toHaveAttribute('aria-pressed', 'true')

  openApp('/pages/index/test', { stored: mother, services })
  await openPost()
  await tap('回复')
  await send('四个月', '回复')
  await tap('1回复')
  await sheet.getByRole('button', { name: '回复', exact: true }).click()
  await send('零三天', '回复')
  await tap('查看1条回复>')
  // The sheet now holds more than one button with this name; the last belongs to the newest reply.
  await sheet.getByRole('button', { name: '回复', exact: true }).last().click()
  await send('记错了', '回复')
  await tap('查看2条回复>')
  await read('回复小柚妈妈:记错了')

  for (const list of ['Mylike', 'Mycollection']) {
    openApp(`/pages/mines/${list}`, { stored: expecting, services })
    await read(title)
  }
  openApp('/pages/mines/Myfensi', { stored: mother, services })
  await read('晚晚')
})
