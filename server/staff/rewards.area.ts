/*
 * Lets staff with the 'grants' right look up what can be given, turn numbers into people, and
 * grant rewards. The client first resolves numbers to user ids and then sends those ids with a
 * kind and a refId to the grant call. What refId means depends on the kind, and makeReward sorts
 * that out.
 */
import type { RewardKind } from '@protocol/staff'
import { numberedPage } from '../core/pages'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { sampleFormerItems } from '../mall/formerItems'
import { giveReward, idReward, type Reward, thingReward, vipReward } from '../mall/rewards'
import { findByNumber } from '../people/findExactly'
import { gate, worksIn } from './gate'
import { LONGEST_DAYS, wholeNumber } from './wholeNumber'

/**
 * Counted on the list as it was sent, before doubles are removed: 200 ids pass, 201 are refused.
 */
const MOST_PEOPLE = 200
const HIGHEST_VIP = 5
const MOST_PIECES = 999

/** What the staff put into people's reward centers. */
export const area: Area = (service) => {
  const { db, seed } = service
  const onGrants = gate(service, worksIn('grants'))
  seed('formerItems', sampleFormerItems)
  // A function, so that each call sees the present store. Everything in the store counts as
  // active, while former items keep their own flag.
  const things = () => [...db.storeItems.map((item) => ({ ...item, isActive: true })), ...db.formerItems]

  onGrants('GET /admin/store/items', ({ params }) => {
    const { rows, pagination } = numberedPage(things(), params)
    return { items: rows.map(({ _id, name, type, isActive }) => ({ _id, name, type, isActive })), pagination }
  })
  onGrants('GET /admin/special-id/patterns', () => ({
    patterns: db.idPatterns.map(({ _id, code, label }) => ({ _id, code, label, active: true })),
  }))

  onGrants('POST /admin/users/resolve', ({ body }) => {
    // Ids become strings here, so numbers in the JSON body work too.
    const ids = listOf(body.ids)
    // Whoever is listed by both numbers comes once.
    const found = new Set(ids.flatMap((id) => findByNumber(db, id) ?? []))
    // notFound goes through the ids as sent, so an unknown one that was typed twice is listed
    // twice.
    return {
      found: [...found].map(({ _id, username, playerId }) => ({ userId: _id, username, playerId: String(playerId) })),
      notFound: ids.filter((id) => !findByNumber(db, id)),
    }
  })

  // For 'vip' the refId is the level itself, '3' giving 3 within 1 to 5. For 'specialId' it names
  // a pattern, and for other kinds a thing whose type equals the kind.
  function makeReward(kind: RewardKind, refId: string, quantity: number, days: number): Reward {
    if (kind === 'vip') return vipReward(wholeNumber(Number(refId), 1, HIGHEST_VIP), quantity, days)
    const pattern = kind === 'specialId' && db.idPatterns.find(({ _id }) => _id === refId)
    if (pattern) return idReward(pattern, quantity, days)
    // Inactive things are in the store list above but cannot be given: they end in the same 404 as
    // an unknown id.
    const thing = things().find(({ _id, isActive, type }) => _id === refId && type === kind && isActive)
    return thing ? thingReward(thing, quantity, days) : refuse('ITEM_NOT_FOUND', 'Bu öğe artık verilemiyor.', 404)
  }
  onGrants('POST /admin/rewards/grant', ({ body }) => {
    const days = wholeNumber(body.durationDays, 1, LONGEST_DAYS)
    const quantity = wholeNumber(body.quantity, 1, MOST_PIECES)
    // Doubles would get the reward twice, so they go. Ids that nobody has are dropped silently;
    // the answer names those who did get something.
    const granted = [...new Set(listOf(body.userIds))].filter((id) => db.people.has(id))
    if (granted.length === 0) refuse('USER_NOT_FOUND', 'Bu kullanıcılar artık yok.', 404)
    // To each their own, which they use up by themselves.
    for (const userId of granted) giveReward(service, userId, makeReward(body.kind, body.refId, quantity, days))
    // Reached only when every reward was made. A bad refId is refused while the first one is being
    // made, before anybody has received anything.
    return { granted: granted.map((userId) => ({ userId })) }
  })
}

/**
 * Anything but an array counts as an empty list, which the grant call then refuses because nobody
 * is left.
 */
function listOf(ids: unknown): string[] {
  const list = Array.isArray(ids) ? ids.map(String) : []
  return list.length <= MOST_PEOPLE ? list : refuse('VALIDATION_ERROR', `Tek seferde en fazla ${MOST_PEOPLE} kişi.`)
}
