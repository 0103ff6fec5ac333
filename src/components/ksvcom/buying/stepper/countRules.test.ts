/*
 * Checks the rules behind the count stepper by table: one table steps from a number, the other
 * types digits, and both look up their rule by name in one shared record.
 */
import { expect, test } from 'vitest'
import { cartRule, goodsRule } from './countRules'

/**
 * The rules hold no count of their own, so the cases can share them. The cart's figures mix text
 * and numbers, yet a capped count must come out as a number.
 */
const rules = {
  'goods, stock 10': goodsRule(10),
  'goods, limit 2': goodsRule(10, 2),
  'goods, sold out': goodsRule(0),
  'cart, stock 5': cartRule({ stock: '5', isLimit: 0, limitNum: 2 }),
  'cart, limit 8 over stock 5': cartRule({ stock: 5, isLimit: '1', limitNum: '8' }),
}

test.for([
  ['goods, stock 10', 1, 1, { num: 2 }],
  ['goods, stock 10', 12, 1, { num: 10 }],
  ['goods, stock 10', 3, -1, { num: 2 }],
  ['goods, stock 10', 0, -1, { num: 1 }],
  ['goods, limit 2', 2, 1, { num: 2, message: '超出限购数量' }],
  ['goods, limit 2', 8, 1, { num: 8, message: '超出限购数量' }],
  ['goods, sold out', 1, 1, { num: 0, message: '商品库存不足' }],
  ['cart, stock 5', 2, 1, { num: 3 }],
  ['cart, stock 5', 7, 1, { num: 5, message: '购买数量超出库存' }],
  ['cart, stock 5', 1, -1, undefined],
  ['cart, limit 8 over stock 5', 5, 1, { num: 6 }],
  ['cart, limit 8 over stock 5', 8, 1, { num: 8, message: '超出购买限制' }],
] as const)('%s: a step from %i by %i', ([rule, num, direction, counted]) => {
  expect(rules[rule].step(num, direction)).toEqual(counted)
})

test.for([
  ['goods, limit 2', '8', { num: '8' }],
  ['goods, limit 2', '11', { num: 10 }],
  ['goods, sold out', '', { num: '' }],
  ['cart, stock 5', '03', { num: '03' }],
  ['cart, stock 5', '10', { num: 5, message: '购买数量超出库存' }],
  ['cart, limit 8 over stock 5', '7', { num: '7' }],
  ['cart, limit 8 over stock 5', '9', { num: 8, message: '超出购买限制' }],
] as const)('%s: typing "%s"', ([rule, digits, counted]) => {
  // `toEqual` tells '8' from 8: typed digits stay text until a cap replaces them, so '11' over a
  // stock of 10 gives the number 10.
  expect(rules[rule].type(digits)).toEqual(counted)
})
