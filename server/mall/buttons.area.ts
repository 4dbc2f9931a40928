/*
 * Registers the controls with which staff change the mall by hand: give things, levels, rewards
 * and IDs, let them end, fill the shop and set packs. Inputs come from fields, with their defaults
 * or choices, and run or runFor gets the values. As fields is a function, it can read names from
 * db at the time it is called. Handlers that give something look it up and leave the bookkeeping
 * to functions such as grant and setVip.
 */
import { randomUUID } from 'node:crypto'
import type { Area } from '../core/service'
import { notify } from '../notifications/notify'
import { endAfter, grant, watchEnd } from './grant'
import { changeQuota, countIn, owned, quotaOf } from './holdings'
import { giveReward, thingReward, vipReward } from './rewards'
import { giveId, giveVoucher, patternCalled, watchId } from './specialIds/specialIds'
import { setVip } from './vip/vip'

const MINUTE_MS = 60_000
const VIP = 'VIP level'
const ID = 'special ID'

/** What staff give and take, and what time takes. */
export const area: Area = (service) => {
  const { clock, control, db } = service

  /** Emojis and themes of the shop have names that others have too. */
  const named = (name: string) => db.storeItems.find((item) => item.name === name)
  const names = (isMeant: (item: (typeof db.storeItems)[number]) => boolean) => [
    ...new Set(db.storeItems.filter((item) => item.type !== 'emoji' && isMeant(item)).map(({ name = '' }) => name)),
  ]

  control.add({
    area: 'Mall',
    label: 'Give a thing',
    fields: () => ({ thing: names(() => true), days: 7 }),
    runFor(user, { thing: name, days }) {
      const thing = named(name)
      if (!thing) return
      // For a pack, days has no effect, as grant adds to the quota instead. With 0 days a thing is
      // for good.
      grant(service, user._id, thing, days)
      const i18nParams = { item: name, type: thing.type, days }
      notify(service, user._id, {
        type: 'admin_announcement',
        i18nKey: 'itemGranted',
        i18nParams,
        data: { grantedBy: 'staff', itemImageUrl: thing.imageUrl },
      })
    },
  })
  control.add({
    area: 'Mall',
    label: 'Set VIP level',
    // 0: none.
    fields: () => ({ level: 5, days: 30 }),
    runFor(user, { level, days }) {
      setVip(service, user, level, endAfter(clock.now(), days) ?? '')
      // Taking a level away is not announced.
      if (level === 0) return
      const news = { type: 'admin_announcement', i18nKey: 'vipGranted', i18nParams: { level, days } }
      notify(service, user._id, { ...news, data: { grantedBy: 'staff' } })
    },
  })
  control.add({
    area: 'Mall',
    label: 'Give a reward',
    fields: () => ({
      reward: [...db.vipLevels.map(({ name = '' }) => name), ...names(() => true)],
      quantity: 1,
      days: 7,
    }),
    runFor({ _id }, { reward: name, quantity, days }) {
      const level = db.vipLevels.find((other) => other.name === name)?.level
      const thing = named(name)
      // A VIP level goes before a thing of the same name. Without a level, or with level 0, the
      // thing counts, and if there is none either, nothing is given.
      const reward = level ? vipReward(level, quantity, days) : thing && thingReward(thing, quantity, days)
      if (reward) giveReward(service, _id, reward)
    },
  })
  control.add({
    area: 'Mall',
    label: 'Give an ID coupon',
    fields: () => ({ pattern: db.idPatterns.map(({ code }) => code), days: 7 }),
    runFor: (user, { pattern, days }) => giveVoucher(service, user, patternCalled(db, pattern), days),
  })
  control.add({
    area: 'Mall',
    label: 'Somebody else takes an ID',
    fields: () => ({ id: 'TR5522', days: 7 }),
    run({ id, days }) {
      // The first of the crowd without a special ID; if everybody has one, nothing happens.
      const taker = [...db.crowd.values()].find(({ specialId }) => !specialId)
      if (taker) giveId(service, taker, id.toUpperCase(), days)
    },
  })
  control.add({
    area: 'Mall',
    label: 'Let something end',
    // Packs are left out: they are counted and have no end.
    fields: () => ({ what: [VIP, ID, ...names((item) => !countIn(item))], inMinutes: 1 }),
    runFor(user, { what, inMinutes }) {
      const expiresAt = new Date(clock.now() + inMinutes * MINUTE_MS).toISOString()
      if (what === VIP && user.vip?.level) setVip(service, user, user.vip.level, expiresAt)
      if (what === ID && user.specialId) {
        user.specialId.expiresAt = expiresAt
        watchId(service, user)
      }
      // Somebody may have several copies of one name, and all of them get the new end.
      for (const copy of owned(db, user._id)) {
        if (copy.storeItem?.name !== what) continue
        copy.expiresAt = expiresAt
        // The watch set earlier waits for the old end: without a new one, a copy with 7 days left
        // that should end in a minute would stay for 7 days. When the older watch fires, it looks
        // at the end again, and removeCopy passes over a copy that is gone.
        watchEnd(service, user._id, copy)
      }
    },
  })
  control.add({
    area: 'Mall',
    label: 'Fill the shop',
    fields: () => ({ type: ['frame', 'theme'], count: 300, isFree: false }) as const,
    run({ type, count, isFree }) {
      // Picked before the loop, so the new items are not copied in turn.
      const things = db.storeItems.filter((item) => item.type === type)
      const films = things.filter(({ imageUrl }) => imageUrl?.endsWith('.mp4'))
      const stills = things.filter((thing) => !films.includes(thing))
      for (let i = 0; i < count; i++) {
        // Every third is a film, where there are any.
        const looks = i % 3 || films.length === 0 ? stills : films
        // If looks is empty, i % 0 is NaN and thing is undefined, so nothing is added.
        const thing = looks[i % looks.length]
        if (thing) db.storeItems.push({ ...thing, _id: randomUUID(), name: `${thing.name} ${i + 1}`, isFree })
      }
    },
  })
  control.add({
    area: 'Mall',
    label: 'Set what is left of packs',
    fields: () => ({ flying: 5, pictures: 5 }),
    runFor({ _id }, { flying, pictures }) {
      // changeQuota adds, so it gets the difference: with 8 left and 5 wanted that is -3. A number
      // below 0 is refused there.
      changeQuota(db, _id, 'flying_msg', flying - quotaOf(db, _id, 'flying_msg'))
      changeQuota(db, _id, 'room_image', pictures - quotaOf(db, _id, 'room_image'))
    },
  })
}
