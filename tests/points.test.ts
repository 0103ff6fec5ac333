/*
 * Follows a member's points through a sign-in and an exchange: the 5 points bring the balance to
 * 333, and the course for 120 leaves 213.
 */
import { test } from 'vitest'
import { mother, openApp } from './app'
import { chooseTab, goBack, open, read, searchFor, tap } from './user'

test('a sign-in in the mall centre brings points, and points buy a course', async () => {
  openApp('/pages/index/page/mine', { stored: mother })
  await open('商城中心')
  await tap('签到')
  await read('+5 签到成功')
  goBack()
  await open('课程中心')
  await read('333')

  await tap('分类')
  await chooseTab('音频')
  await searchFor('古诗')
  await open('古诗慢慢听')
  await tap('120积分兑换')
  await tap('确定')
  await read('兑换成功')
  goBack()
  await tap('我的')
  await read('213')
  await tap('8 我的订阅')
  await read('古诗慢慢听')
})
