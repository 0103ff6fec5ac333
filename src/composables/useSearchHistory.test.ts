/*
 * Seeds storage, opens a component that holds a search history, and compares what is stored or
 * listed after each change. The history reads storage at a show, so the helper waits for the app
 * before handing it over.
 */
import { expect, test } from 'vitest'
import { currentPage } from '@/host/navigation'
import { tell } from '@/host/page'
import { storage } from '@/host/storage'
import { openComponent } from '../../tests/app'
import { isReady } from '../../tests/user'
import { useSearchHistory } from './useSearchHistory'

async function openHistory(stored: Record<string, unknown>, options = {}) {
  let history!: ReturnType<typeof useSearchHistory>
  const setup = () => {
    history = useSearchHistory(options)
    return () => null
  }
  openComponent({ setup }, {}, { stored })
  await isReady()
  return history
}

// An undefined limit falls back to Infinity, so nothing is dropped; under 3, "d" goes in front and
// "c" falls off the end. A known or empty text changes nothing.
test.for([
  ['d', undefined, ['d', 'a', 'b', 'c']],
  ['d', 3, ['d', 'a', 'b']],
  ['c', 3, ['a', 'b', 'c']],
  ['', 3, ['a', 'b', 'c']],
] as const)('"%s" added to a, b, c under the limit %s gives %j', async ([text, limit, entries]) => {
  const history = await openHistory({ searchHistory: ['a', 'b', 'c'] }, { limit })
  history.add(text)
  // Adding changes only the entries in memory; storage follows at the save.
  expect(storage.get('searchHistory')).toEqual(['a', 'b', 'c'])
  history.save()
  expect(storage.get('searchHistory')).toEqual(entries)
})

test('a history with a key of its own leaves the shared one alone', async () => {
  const history = await openHistory({ searchHistory: ['shared'], own: ['a', 'b'] }, { key: 'own' })
  history.remove(0)
  expect(storage.get('own')).toEqual(['b'])
  history.clear()
  expect([storage.get('own'), storage.get('searchHistory')]).toEqual([[], ['shared']])
})

// Of the mixed list only 7 survives, as text: null and '' are falsy, the others neither string nor
// number.
test.for([
  [['elsewhere'], ['elsewhere']],
  [[null, '', 7, { word: 'a' }, ['b'], true], ['7']],
  ['no list', []],
])('what another page stored as %j is read at the next show', async ([stored, entries]) => {
  const history = await openHistory({ searchHistory: ['before'] })
  storage.set('searchHistory', stored)
  tell(currentPage.value, 'show')
  expect(history.entries).toEqual(entries)
})
