/*
 * Sells VIP levels, for oneself or as a gift, and keeps the switches that come with them. Both
 * sales find the level, let refuseLower object, take the coins and then grant; a gift is announced
 * last. Switches live in two places: the full choice in db.vipSwitches, and on the user only what
 * the level allows.
 */
import { allowedAt, vipSwitches } from '@protocol/rules/vipSwitches'
import type { VipSetting } from '@protocol/vip'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { personCalled } from '../../people/personCalled'
import { move } from '../../wallet/move'
import { tellOfPresent } from '../presents'
import { sampleVipEnds, sampleVipLevels } from './sampleVip'
import { findLevel, grantVip, refuseLower, switchesOf, watchVip } from './vip'

/** Levels that people pay for by the month, and what they may hide with them. */
export const area: Area = (service) => {
  const { clock, db, route, seed } = service
  seed('vipLevels', sampleVipLevels)
  seed('vipSwitches', () => new Map())
  seed('vipEnds', (known) => sampleVipEnds(known, clock.now()))
  seed('vipWaiting', () => new Map())
  // Once all areas have begun.
  clock.at(clock.now(), () => {
    for (const id of db.vipEnds.keys()) watchVip(service, personCalled(db, id))
  })

  route('GET /vip/levels', () => ({ levels: db.vipLevels }))

  route('GET /vip/me', ({ user }) => ({
    ...user.vip,
    expiresAt: db.vipEnds.get(user._id),
    settings: switchesOf(service, user),
  }))

  route('POST /vip/buy', ({ user, body }) => {
    const { level, name, coinPrice = 0, durationDays = 0 } = findLevel(service, body.level)
    // Stands before the payment, so a refusal costs nothing. The last argument says whether the
    // buyer is also the receiver, which a gift has to work out.
    refuseLower(user, level, true)
    move(service, user._id, { coins: -coinPrice }, { type: 'store_purchase', notes: name })
    grantVip(service, user, level, durationDays)
  })

  route('POST /vip/gift', ({ user, body }) => {
    const { level, name, coinPrice = 0, durationDays = 0 } = findLevel(service, body.level)
    const friend = personCalled(db, body.recipientId)
    refuseLower(friend, level, friend === user)
    move(service, user._id, { coins: -coinPrice }, { type: 'store_purchase', notes: name })
    grantVip(service, friend, level, durationDays)
    tellOfPresent(service, user, friend, { name, days: durationDays })
  })

  route('PUT /vip/settings', ({ user, body }) => {
    const level = user.vip?.level ?? 0
    // Names that are not switches are dropped silently. hasOwn also keeps out inherited names such
    // as toString.
    const changes = Object.entries(body).filter(([name]) => Object.hasOwn(vipSwitches, name))
    // One switch above the level refuses the whole request, before any of it is saved.
    const tooHigh = changes.find(([name]) => level < vipSwitches[name as VipSetting])
    if (tooHigh) {
      refuse('VIP_REQUIRED', `This takes VIP ${vipSwitches[tooHigh[0] as VipSetting]}.`, 403)
    }
    // Switches that the request does not name keep their state. Only a real true turns one on; 1
    // or "true" counts as off.
    const settings = {
      ...switchesOf(service, user),
      ...Object.fromEntries(changes.map(([name, on]) => [name, on === true])),
    }
    db.vipSwitches.set(user._id, settings)
    user.vipSettings = allowedAt(level, settings)
    return { settings }
  })
}
