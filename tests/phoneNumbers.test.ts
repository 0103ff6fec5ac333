/*
 * Types phone numbers the way people paste them and checks what the fields keep and what is sent.
 * Fields that accept any phone must leave the text whole, landlines included. Fields where only a
 * mobile number will do must reduce it to the bare eleven digits. The last tests carry this on to
 * the requests for saving an address and signing in.
 */
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { expecting, mother, openApp } from './app'
import { openWithOrder } from './checkout'
import { choose, read, readCode, tap, type, typeAt } from './user'

/**
 * Longer than a mobile number and mixed with a hyphen, a dot, spaces and an extension, so a field
 * that cuts or filters its input would show it.
 */
const landline = '0571-8888.6666 转 801'

const staysWhole = async (placeholder: string) => {
  await typeAt(placeholder, landline)
  await expect.element(page.getByPlaceholder(placeholder)).toHaveValue(landline)
}

const booking = '/subpages/Generalreservationdetailfillorder/Generalreservationdetailfillorder'

test.for([
  ['/subpages/addAddress/addAddress', '手机或固定电话'],
  ['/subpages/memberCardPay/memberCardPay?id=11', '请输入电话'],
  ['/pagesA/incomeWithdraw/incomeWithdraw', '请输入手机'],
  ['/pagesA/shopSettled/shopSettled', '请填写联系电话'],
  ['/pagesA/becomePartners/becomePartners', '请填写手机号，方便联系'],
  ['/subpages/technicalPage/technicalPage', '请输入您的手机号'],
  [`${booking}?id=7102&num=1`, '请输入联系电话'],
] as const)('%s takes a number as it is pasted', async ([target, field]) => {
  openApp(target, { stored: expecting })
  await staysWhole(field)
})

test.for([
  ['/pages/mines/babyInvite', '请输入邀请人手机号'],
  ['/pages/mines/add_Adderss', '手机号码'],
  ['/pages/mines/bindTelephone', '请输入11位手机号'],
  ['/pages/news/addcars', '请输入预留手机号'],
  ['/pages/garden/joinGarden', '请输入手机号'],
] as const)(
  '%s, where only a mobile number will do, reads a pasted one',
  async ([target, field]) => {
    openApp(target, { stored: expecting })
    // The country code, the space and the hyphens have to go, which leaves 13800138000.
    await typeAt(field, '+86 138-0013-8000')
    await expect.element(page.getByPlaceholder(field)).toHaveValue('13800138000')
  },
)

test('whoever fetches an order may have a landline', async () => {
  const buys = [{ gid: 1136607, num: 1 }]
  await openWithOrder('/subpages0/waitBuyerPay/waitBuyerPay', { buys })
  await choose('门店自取')
  await staysWhole('请输入取货人电话')
})

test.for(['138-0013-8000', '+86 138 0013 8000', '0571-88886666'])(
  'an address is saved with the number %s',
  async (mobile) => {
    const { sent } = openApp('/subpages/addAddress/addAddress', { stored: mother })
    await typeAt('请输入姓名', '林小柚')
    await typeAt('街道门牌信息', '桂花巷8号')
    // One has twelve digits, one too many for a mobile number, the other has none.
    for (const none of ['138001380001', '林小柚']) {
      await typeAt('手机或固定电话', none)
      await tap('保存')
      await read('请输入正确的手机号')
    }
    await typeAt('手机或固定电话', mobile)
    await tap('保存')
    // The number is sent as it was typed, separators included. The list must hold exactly one
    // entry, so neither of the two refused tries has reached the service.
    await expect.poll(() => sent('applet_address_add')).toMatchObject([{ mobile }])
  },
)

test('a pasted number signs in, without what its service can’t read', async () => {
  const { sent } = openApp('/pages/register/quickLogin')
  const field = page.getByRole('textbox', { name: '请输入手机号' })
  await userEvent.type(field, '+86 138-0013-8000')
  await tap('获取验证码')
  await type('请输入验证码', await readCode())
  await tap('登录')
  await expect.poll(() => sent('/login/loginAuth')).toMatchObject([{ telephone: '13800138000' }])
})
