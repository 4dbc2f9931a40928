/*
 * Serves one room's ranking of contributors, counted from 24 hours ago when the period is '24h'
 * and from 0 otherwise; the diamond total beside it ignores the period.
 */
import type { Area } from '../core/service'
import { ranking } from './contributions'
import { findRoom } from './rooms'

const DAY_MS = 24 * 60 * 60 * 1000

export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('contributions', () => new Map())

  route('GET /voice/rooms/:id/diamond-contribution', ({ params }) => {
    const room = findRoom(db, params.id)
    const since = params.period === '24h' ? clock.now() - DAY_MS : 0
    return { contributors: ranking(service, room, since), roomTotalDiamonds: room.diamonds }
  })
}
