/*
 * Checks that the running server accepts a very long address, as long texts travel in the query.
 */
import { expect, test } from 'vitest'
import { jsonField } from '@/api/rest'

test('the server takes several long texts in one address', async () => {
  // Percent-encoding makes nine characters of each 宝, so the three texts come to about 135,000.
  const text = '宝'.repeat(5000)
  const query = new URLSearchParams(jsonField({ title: text, content: text, url: text }))
  const answer = await fetch(`/local/rest/v2/System/getProtocol?${query}`)
  expect(answer.status).toBe(200)
})
