/*
 * Adds buttons to the control panel that fill agencies with gifts, commissions, broadcasters,
 * invitations and assistants. Buttons that need past income go through `give`, which writes the
 * gift, the diamonds and the commission directly with a time of its own. The stream sends its
 * gifts through `keepGift` instead, as they happen now. Agencies are picked by name, and the
 * buttons that hand out gifts in turn first make sure that there is somebody to receive them.
 */
import { atRate } from '../core/atRate'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { keepGift } from '../gifts/giveGift'
import { sampleGifts } from '../mall/sampleGifts'
import { type Agency, agencyAssistedBy, joinAsAssistant, joinAsBroadcaster } from '../people/agencies'
import { personCalled } from '../people/personCalled'
import { diamondWorth } from '../wallet/diamondWorth'
import { move } from '../wallet/move'
import { tellerFor } from '../wallet/settle'
import { earnFor, type Worth } from './commissions'
import { namedAgencies } from './namedAgencies'
import { invitationsOf, peopleWithoutAgency } from './sampleInvitations'

const DAY = 24 * 3_600_000

/** What comes in at agencies, and who works for them. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const { names, find } = namedAgencies(db)
  // Callers pick members with `i % members.length`, which finds nobody in an empty list, so an
  // agency without broadcasters is refused here.
  const membersOf = (agency: Agency): string[] => {
    const ids = [...agency.broadcasters.keys()]
    return ids.length > 0 ? ids : refuse('NOBODY', `${agency.name} has no broadcasters.`)
  }

  /** As if it had been given then, by somebody simulated. */
  function give(to: string, diamonds: number, at: number, worth?: Worth): void {
    const [from = ''] = db.crowd.keys()
    db.formerGifts.push({ giftId: '', from, to, quantity: 1, coins: 2 * diamonds, diamonds, at })
    move(tellerFor(service, to), to, { diamonds }, { type: 'gift_received', from: null })
    earnFor(service, to, diamonds, at, worth)
  }

  control.add({
    area: 'Agencies',
    label: 'Gifts to a broadcaster',
    // The tests send only a person and diamonds, and count on these defaults for one gift made
    // today.
    fields: () => ({ diamonds: 100_000, times: 1, daysAgo: 0 }),
    runFor({ _id }, { daysAgo, diamonds, times }) {
      if (!Number.isSafeInteger(diamonds) || diamonds < 1) refuse('VALIDATION_ERROR', 'Diamonds are whole.')
      for (let i = 0; i < times; i++) give(_id, diamonds, clock.now() - daysAgo * DAY)
    },
  })
  control.add({
    area: 'Agencies',
    label: 'Many commissions',
    // One an hour, up to now.
    fields: () => ({ agency: names(), commissions: 5000 }),
    run({ agency, commissions }) {
      // The worth is looked up once for each member and not again for each of thousands of gifts.
      const members = membersOf(find(agency)).map((id) => ({ id, worth: diamondWorth(db, id) }))
      // Counts down so that the oldest is entered first and the last falls on the present moment.
      for (let i = commissions - 1; i >= 0; i--) {
        const { id = '', worth } = members[i % members.length] ?? {}
        // Amounts run from 100 to 1099 and differ from one to the next: i = 1 gives 137 diamonds
        // an hour ago, i = 2 gives 174 two hours ago.
        give(id, 100 + ((i * 37) % 1000), clock.now() - (i * DAY) / 24, worth)
      }
    },
  })
  control.add({
    area: 'Agencies',
    label: 'Stream of commissions',
    // The members are given gifts in turn.
    fields: () => ({ agency: names(), perSecond: 50, seconds: 20 }),
    run({ agency, perSecond, seconds }) {
      const members = membersOf(find(agency)).map((id) => personCalled(db, id))
      const givers = [...db.crowd.values()]
      const gift = sampleGifts.get('Teddy') ?? {}
      atRate(perSecond, seconds, (i) => {
        const [from, to] = [givers[i % givers.length], members[i % members.length]]
        if (from && to) keepGift(service, from, to, gift, { isPaid: true })
      })
    },
  })
  control.add({
    area: 'Agencies',
    label: 'Many broadcasters',
    fields: () => ({ agency: names(), broadcasters: 1000 }),
    run({ agency: name, broadcasters }) {
      const agency = find(name)
      // The number is the size to reach, not how many to add: 1000 wanted with 40 there adds 960.
      // Without the zero, a negative end would make `slice` take nearly everybody.
      const missing = Math.max(0, broadcasters - agency.broadcasters.size)
      for (const [i, id] of peopleWithoutAgency(db).slice(0, missing).entries()) {
        const contractType = i % 2 ? 'free' : 'approved'
        // Each joined six hours before the one ahead, so the list has an order by date.
        joinAsBroadcaster(db, agency, id, { contractType, joinedAt: clock.now() - (i * DAY) / 4 })
      }
    },
  })
  control.add({
    area: 'Agencies',
    label: 'Invitations in every state',
    fields: () => ({ agency: names() }),
    run({ agency }) {
      // Closed invitations count too, so nobody who was ever sent one gets another from this
      // button.
      const invited = new Set([...db.agencyInvitations.values()].map(({ to }) => to))
      const free = peopleWithoutAgency(db).filter((id) => !invited.has(id))
      for (const invitation of invitationsOf(find(agency), free, clock.now())) {
        db.agencyInvitations.set(invitation._id, invitation)
      }
    },
  })
  control.add({
    area: 'Agencies',
    label: 'Make somebody an assistant',
    fields: () => ({ agency: names(), share: ['25', '50', '75'] as const }),
    runFor({ _id }, { agency, share }) {
      // Somebody assists one agency at a time, so the old place goes first. Pressing it again for
      // the same agency replaces the share.
      agencyAssistedBy(db, _id)?.assistants.delete(_id)
      const assistant = { commissionShare: Number(share), joinedAt: clock.now() }
      joinAsAssistant(db, find(agency), _id, assistant)
    },
  })
}
