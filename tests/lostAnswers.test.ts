/*
 * Feeds testLostTaps a table of writes whose answer gets lost after the tap. Each row names the
 * page, the operation that loses its answer, the steps that lead to it, and the sign of success.
 * That sign is a text to read, or a function where one text can't prove it, such as a change of
 * page or a comment that is gone. The helper runs the steps, checks the sign and then counts the
 * requests.
 */
import { expect } from 'vitest'
import { page } from 'vitest/browser'
import { testLostTaps } from './lostTaps'
import { answer, tids } from './orders'
import { isOn, miss, open, pick, read, readCode, tap, type, typeAt } from './user'

/**
 * Travels as JSON text inside the fistData parameter of the record page. URLSearchParams escapes
 * its quotes there, and turns the line break in Reason into %0A, so both survive the address.
 */
const visit = JSON.stringify({
  ...{ dataTime: '2026-03-05', caseClass: '门诊', Hospital: '市一医院', Departments: '儿科' },
  doctorName: '',
})

testLostTaps([
  [
    'a refund claim',
    `/subpages0/orderDetail/orderDetail?orderid=${tids.paid}`,
    'applet_order_refund',
    async () => {
      await tap('申请退款')
      await typeAt('请输入您的退款原因哦~', '买多了')
      await typeAt('请输入您的联系方式~', '13800138000')
      await tap('提交申请')
    },
    async () => {
      await read('退款申请已提交')
      await answer('确定')
      await read('撤销维权')
      // The form only has to be out of sight; it may stay in the document.
      await expect.element(page.getByText('提交申请')).not.toBeVisible()
    },
  ],
  [
    'an order’s deletion',
    `/subpages0/orderDetail/orderDetail?orderid=${tids.finished}`,
    'applet_order_delete',
    async () => {
      await tap('删除订单')
      await answer('确认')
    },
    '订单已删除',
  ],
  [
    'a new address of the shop',
    '/subpages/addAddress/addAddress',
    'applet_address_add',
    async () => {
      await typeAt('请输入姓名', '晚晚')
      await typeAt('手机或固定电话', '13900139000')
      await tap('收货地区 请选择地址')
      await pick('四川省', '绵阳市', '游仙区')
      await typeAt('街道门牌信息', '芙蓉路1号')
      await tap('保存')
    },
    '保存成功',
  ],
  [
    'a new address of the mall',
    '/pages/mines/add_Adderss',
    '/v2/User/addUserAddress',
    async () => {
      await typeAt('收货人', '晚晚')
      await typeAt('手机号码', '13900139000')
      await typeAt('详细地址', '芙蓉路1号')
      await tap('提交')
    },
    () => isOn('/pages/index/page/inoculations'),
  ],
  [
    'a film’s deletion',
    '/pages/detail/video?videoId=201&type=2',
    '/release/delmedia/',
    async () => {
      await tap('管理作品')
      await tap('删除')
    },
    '删除成功',
  ],
  [
    'a comment’s deletion',
    '/subpages/postDetail/postDetail?id=1',
    'applet_community_comment_delete',
    async () => {
      await tap('评论')
      // The comment is written first so that there is one of her own to delete. Only the deletion
      // loses its answer; sending the comment is answered as usual.
      await type('评论内容', '我们是半岁')
      await tap('发送')
      await open('我们是半岁')
      await tap('删除')
    },
    () => miss('我们是半岁'),
  ],
  [
    'an album',
    '/pages/album/setalbum',
    '/v2/Photo/addPhotoType',
    async () => {
      await typeAt('相册名', '百天')
      await tap('确定')
    },
    '创建成功',
  ],
  [
    'a visit record of several lines',
    `/pages/mines/nextAddRecord?${new URLSearchParams({ fistData: visit, Reason: '发烧\n咳嗽', Result: '感冒' })}`,
    '/personal/addHealth',
    () => tap('保存'),
    '保存成功',
  ],
  [
    'a baby’s new name',
    '/pages/babyinfo/setbabyinfo?id=1',
    '/index.php/v2/Baby/addBabyInfo',
    async () => {
      // Several fields can share this placeholder, so the first one is taken.
      await page.getByPlaceholder('未填写').first().fill('豆豆')
      await tap('保存')
    },
    '保存成功',
  ],
  [
    'a bank card',
    '/pages/news/addcars?typeId=9',
    '/v2/Commission/bindBankCards',
    async () => {
      await typeAt('请输入持卡人姓名', '林小柚')
      // The row expects 5566 on the screen, the last four digits of this number.
      await typeAt('请输入银行卡号', '6200000000005566')
      await typeAt('请输入预留手机号', '13700137000')
      await tap('获取验证码')
      // The code is read before typeAt starts, so it has to be requested by the tap above.
      await typeAt('请输入验证码', await readCode())
      await tap('提交绑定')
    },
    '5566',
  ],
  [
    'an order’s deletion in the mall',
    '/pages/mines/allItem?itemId=5',
    '/personal/delOrder',
    () => tap('删除订单'),
    '删除成功！',
  ],
])
