import type { Query } from '@/host/page'

/** A scanned code brings its query as the one value `scene`, which then replaces all others. */
export function sceneQuery(query: Query): Query {
  if (!query.scene) return query
  const pairs = query.scene.split('&').map((pair) => pair.split('='))
  return Object.fromEntries(pairs.map(([name, value = '']) => [name, value]))
}
