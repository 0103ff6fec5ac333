/*
 * Edits a member's profile in a browser and checks what the one update request carries. The form
 * can be saved only after the record has come and something in it was changed, and the unchanged
 * fields go back as they came. The avatar is the exception: it is sent only when it is new.
 */
import { expect, test } from 'vitest'
import { granted, home, mother, openApp, refused } from '../../../tests/app'
import { pickFiles } from '../../../tests/files'
import { choose, isOn, miss, open, pick, read, tap, typeAt } from '../../../tests/user'

const route = '/subpages/editProfile/editProfile'
const update = 'applet_update_member_info'
const kept = { nickname: '阿柚', birth: '1994-03-05', industry: '教育', profession: '老师' }
const member = {
  ...kept,
  avatar: '/static/icon.svg',
  sex: '未知',
  education: '大专',
  educationArr: ['大专', '本科'],
}

/**
 * Entries in `others` replace the default record. The replies are returned as well, so that a test
 * can change them while the page is open.
 */
function openProfile(others = {}) {
  const replies: Record<string, unknown> = { applet_member_info: granted(member), ...others }
  return { ...openApp(route, { stored: mother, replies }), replies }
}

test('saves one change with all else as it came, and no avatar', async () => {
  const { sent } = openProfile()
  await tap('确认修改')
  await read('您尚未修改任何内容~')
  await choose('保密')
  await tap('确认修改')
  await read('修改成功')
  await isOn(home)
  // The record has an avatar, yet an empty one is sent, since it was not changed.
  expect(sent(update)).toMatchObject([{ ...kept, avatar: '', education: '大专', sex: '保密' }])
})

test('sends the path of a new avatar, and keeps the entries when the shop refuses', async () => {
  const { sent } = openProfile({
    applet_img_upload: granted({ path: '/upload/new.png' }),
    [update]: refused('昵称不可用'),
  })
  // The file is made ready before the tap that opens the picker.
  pickFiles(
    new File([await (await fetch('/static/images/bmtp.png')).blob()], 'me.png', {
      type: 'image/png',
    }),
  )
  await open('头像')
  await tap('从相册中选择')
  await expect.poll(() => document.querySelector('img[src$="/upload/new.png"]')).toBeTruthy()
  await open('学历')
  await pick('本科')
  // An empty nickname is stopped by the form, so the single update below belongs to the later tap.
  await typeAt('请输入昵称', '')
  await tap('确认修改')
  await read('您输入您的昵称~')
  await typeAt('请输入昵称', '柚子')
  await tap('确认修改')
  await read('昵称不可用')
  // The refusal has not reset the form to the record, whose education is 大专.
  await read('本科')
  expect(sent(update)).toMatchObject([
    { avatar: '/upload/new.png', education: '本科', nickname: '柚子', sex: '未知' },
  ])
})

// Refused, lost, or granted with something that is no record: each has to offer a reload in place
// of an empty form.
test.for([refused(''), null, granted([]), granted('无')])(
  'nothing can be saved before the record came',
  async (reply) => {
    const { replies } = openProfile({ applet_member_info: reply })
    await read('暂时没有加载出来')
    await miss('确认修改')
    replies.applet_member_info = granted(member)
    await tap('重新加载')
    await read('1994-03-05')
  },
)

test('the education wheel opens at the chosen entry', async () => {
  const { sent } = openProfile({ applet_member_info: granted({ ...member, education: '本科' }) })
  await open('学历')
  // Picking without a name confirms the entry the wheel stands on. Had it opened at the first one,
  // 大专 would be sent.
  await pick()
  // Without some change the form would refuse to save.
  await choose('女')
  await tap('确认修改')
  await expect.poll(() => sent(update)).toMatchObject([{ education: '本科' }])
})
