import type { GloryItem, GloryKind } from '@protocol/users'
import { expect, test } from 'vitest'
import { gloryPage } from './gloryPage'

const items = (count: number) => Array.from({ length: count }, (_, i): GloryItem => ({ name: `${i}` }))

test.each<[string, GloryKind, Parameters<typeof gloryPage>[0], number, number | undefined]>([
  ['a flag named by the kind', 'gifts', { gifts: items(7), giftsHasMore: true }, 7, 3],
  ['a full page without a flag', 'gifts', { items: items(20) }, 20, 3],
  ['a short page without a flag', 'gifts', { items: items(7) }, 7, undefined],
  ['a full page that is the last', 'cars', { cars: items(20), hasMore: false }, 20, undefined],
  ['no answer at all', 'cars', undefined, 0, undefined],
])('%s', (_name, kind, answer, count, next) => {
  const page = gloryPage(answer, kind, 2)
  expect([page.rows.length, page.next]).toEqual([count, next])
})
