import { currentPage, navigate, type Page } from '@/host/navigation'
import type { ContestKind } from './records'

const wanted = new WeakSet<Page>()

/** Opens a game of this contest, which begins at once. */
export function startGame(type: ContestKind) {
  navigate('/subpages/answerQuestion/answerQuestion', { from: 'sub', type })
  wanted.add(currentPage.value!)
}

/** Whether the player has just tapped for this game. A link or a reload brings its page without that. */
export const isWanted = (page: Page) => wanted.delete(page)
