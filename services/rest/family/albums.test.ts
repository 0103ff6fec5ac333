/*
 * Checks that calls which name an album, a photo or a child are refused for a stranger and not for
 * the owner.
 */
import { expect, test } from 'vitest'
import { openServices } from '../../../tests/services.ts'

test.for([
  ['/v2/Photo/delPhoto', { id: '1000' }],
  ['/v2/Photo/delPhotoType', { id: '1' }],
  ['/v2/Photo/editPhotoType', { id: '1', name: '我的' }],
  ['/v2/Photo/addPhoto', { type: '1', img: '["a.png"]' }],
  ['/v2/Photo/gardenAllPhotoList', { order_id: '1', class_id: '1' }],
] as const)("%s is refused for what is another family's", async ([path, fields]) => {
  const { get, signIn } = openServices()
  const [stranger, owner] = [await signIn('13900139000'), await signIn('13800138000')]
  expect(await get(path, { ...stranger, ...fields })).toMatchObject({ code: 203 })
  // The same fields from the owner prove that the thing exists. The owner comes second because a
  // deletion succeeds here.
  expect(await get(path, { ...owner, ...fields })).not.toMatchObject({ code: 203 })
})
