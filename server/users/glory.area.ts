/*
 * Serves somebody's gifts or cars page by page, under a key named like the kind asked for. It also
 * seeds earlier gifts for one sample person, which gloryItems counts together with those given
 * since.
 */
import { pageOf } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { sampleGifts } from '../mall/sampleGifts'
import { idOf } from '../people/samplePeople'
import { gloryItems } from './glory'

const KINDS_OF_AYSE = 25

declare module '../core/db' {
  interface Db {
    /** What people had been given before this server started. */
    earlierGifts: { giftId: string; to: string; quantity: number }[]
  }
}

/** What people have been given and collected. */
export const area: Area = ({ db, route, seed }) => {
  // For example, the third gift (i = 2) at 500 coins gets a quantity of 1 + 2 + 4 = 7.
  seed('earlierGifts', () =>
    [...sampleGifts.values()]
      .slice(0, KINDS_OF_AYSE)
      // The dearer, the fewer.
      .map(({ _id, coinPrice }, i) => ({
        giftId: _id,
        to: idOf('ayse'),
        quantity: 1 + i + Math.floor(2000 / coinPrice),
      })),
  )

  route('GET /users/:id/glory/:kind', ({ params: { id, kind, page, limit } }) => {
    if (kind !== 'gifts' && kind !== 'cars') return refuse('VALIDATION_ERROR', 'There are gifts and cars.')
    const { rows, pagination } = pageOf(gloryItems(db, id, kind), { page, limit })
    return { [kind]: rows, hasMore: pagination.hasMore }
  })
}
