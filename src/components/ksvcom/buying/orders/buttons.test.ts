/*
 * Table tests that fix which buttons an order offers, and in what order, in a list row and on the
 * detail page. Each expected string joins the names of the shown buttons, so a reordered table
 * fails as surely as a wrong condition.
 */
import { expect, test } from 'vitest'
import { detailButtons, rowButtons, type OrderButton } from './buttons'

/** A star marks a main button. */
const shown = (buttons: OrderButton[]) =>
  buttons.flatMap(({ name, shows, main }) => (shows ? name + (main ? '*' : '') : [])).join(' ')

// Codes come both as strings and as numbers, because both forms must give the same buttons.
test.each([
  [{ status: '1' }, '取消订单 付款*'],
  [{ status: 2 }, '拼团结果'],
  [{ status: 3 }, '提醒卖家发货'],
  [{ status: 4, postType: '3' }, '延长收货 查看物流 确认收货*'],
  [{ status: 4, postType: 1 }, '延长收货 确认收货*'],
  [{ status: 5 }, ''],
  [{ status: 6, iscomment: '0' }, '删除订单 评价*'],
  [{ status: 6, iscomment: 1 }, '删除订单'],
  [{ status: 8, iscomment: 0 }, '删除订单'],
])('a row %o offers "%s"', (order, buttons) => {
  expect(shown(rowButtons({ tid: 1, ...order }))).toBe(buttons)
})

test.each([
  [{ status: 2 }, ''],
  [{ status: 3 }, '提醒发货 申请退款*'],
  [{ status: 3, postType: 2 }, '申请退款*'],
  [{ status: '4' }, '延长收货 申请退款 查看物流 确认收货*'],
  [{ status: 4, postType: 1, feedback: '1' }, '延长收货 撤销维权 维权记录 确认收货*'],
  [{ status: 5, feedback: 2 }, '维权记录'],
  [{ status: 6 }, '申请退款* 删除订单 查看物流 评价*'],
  [{ status: 8, feedback: 2 }, '删除订单'],
])('a detail %o offers "%s"', (order, buttons) => {
  // A row overrides these defaults.
  const usual = { tid: 1, postType: 3, feedback: 0, isComment: 0 }
  expect(shown(detailButtons({ ...usual, ...order }))).toBe(buttons)
})
