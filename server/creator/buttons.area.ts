/*
 * Adds controls to the operator's page that do what staff, dealers' clients and fans would
 * otherwise have to do for creators. `fields` gives the inputs with their defaults, and `runFor`
 * gets the chosen person along with the values; the control for forms uses `run`, as it concerns
 * nobody in particular. Decisions go through the same functions that keep the rules for
 * applications and payouts, so their refusals reach the operator too. The others change the store
 * directly and then tell the app or book the sum.
 */
import type { BusinessRole } from '@protocol/auth'
import type { WantedRole } from '@protocol/creator'
import { earnFor } from '../agencies/commissions'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { diamondsFor } from '../gifts/giveGift'
import { sampleGifts } from '../mall/sampleGifts'
import { notify } from '../notifications/notify'
import { agencyAssistedBy, agencyOf } from '../people/agencies'
import { setRole } from '../people/roles'
import { levelNames, setLevel } from '../wallet/diamondWorth'
import { move } from '../wallet/move'
import { decidePayout, payoutsOf } from '../wallet/payouts'
import { applicationsOf, decideApplication } from './applications'
import { sampleForms } from './sampleForms'

const HOUR = 3_600_000

/**
 * `as const` keeps the literal names for the type of the chosen role, and `satisfies` checks that
 * each can be applied for.
 */
const wanted = ['broadcaster', 'coindealer', 'agency_owner'] as const satisfies WantedRole[]
/**
 * Also the source of the choices for giving or taking a role. `satisfies` makes the type check
 * fail when a business role has no text here.
 */
const roles = {
  broadcaster: 'a broadcaster',
  coindealer: 'a coin dealer',
  coindealer_seller: 'a seller for a dealer',
  agency_owner: 'the owner of an agency',
  agency_assistant: 'an assistant of an agency',
} satisfies Record<BusinessRole, string>

/** What staff and fans do for creators. */
export const area: Area = (service) => {
  const { clock, control, db, push } = service

  control.add({
    area: 'Creators',
    label: 'Decide an application',
    fields: () => ({ role: wanted, isApproved: true, note: '' }),
    runFor({ _id, username }, { role, isApproved, note }) {
      // `apply` allows one pending application for each role, so role and person are enough to
      // find it. Decided ones are passed over.
      const open = applicationsOf(db, _id).find((each) => each.role === role && each.status === 'pending')
      if (!open) return refuse('NOTHING_WAITS', `${username} has not applied for this role.`)
      return decideApplication(service, open._id, isApproved, note)
    },
  })
  control.add({
    area: 'Creators',
    label: 'Give or take a role',
    fields: () => ({ role: Object.keys(roles) as BusinessRole[], isGiven: true }),
    runFor({ _id }, { role, isGiven }) {
      // Without the role, no place in an agency.
      if (role === 'broadcaster' && !isGiven) agencyOf(db, _id)?.broadcasters.delete(_id)
      // The place is removed before the role is, and somebody without an agency is simply skipped
      // by `?.`.
      if (role === 'agency_assistant' && !isGiven) agencyAssistedBy(db, _id)?.assistants.delete(_id)
      setRole(db, _id, role, isGiven)
      notify(
        service,
        _id,
        isGiven
          ? { type: 'role_change_approved', title: 'New role', message: `You are ${roles[role]} now.` }
          : { type: 'role_change_rejected', title: 'Role ended', message: `You are no longer ${roles[role]}.` },
      )
    },
  })
  control.add({
    area: 'Creators',
    label: 'Level of a broadcaster',
    fields: () => ({ level: levelNames }),
    runFor({ _id, wallets = {} }, { level }) {
      setLevel(db, _id, level)
      // Sends the wallets along with the event so that an open app hears of the change at once.
      // Somebody without wallets gets an empty object.
      push.toUser(_id, 'wallet_updated', wallets)
    },
  })
  control.add({
    area: 'Creators',
    label: 'Supporters',
    // One gift from each, the last one just now.
    fields: () => ({ supporters: 1000 }),
    runFor({ _id: to }, { supporters }) {
      // Leaves out gifts above 500 coins, which keeps the sums of a large crowd moderate.
      const gifts = [...sampleGifts.values()].filter(({ coinPrice }) => coinPrice <= 500)
      // Each giver gives once, and gifts and quantities take turns. The sixth giver (`i` = 5)
      // gives 2 pieces, pays twice the price and gave 5 hours ago. With 1000 givers the oldest
      // gift is 999 hours old, over 41 days, so the gifts reach into earlier months. A smaller
      // crowd gives fewer gifts.
      const given = [...db.crowd.keys()].slice(0, supporters).flatMap((from, i) => {
        const { _id: giftId = '', coinPrice = 0 } = gifts[i % gifts.length] ?? {}
        const coins = coinPrice * (1 + (i % 4))
        const diamonds = diamondsFor(coins)
        return { giftId, from, to, quantity: 1 + (i % 4), coins, diamonds, at: clock.now() - i * HOUR }
      })
      // The gifts go into the book one by one, but the wallet gets a single movement with their
      // sum instead of up to a thousand lines.
      db.formerGifts.push(...given)
      const diamonds = given.reduce((sum, gift) => sum + gift.diamonds, 0)
      move(service, to, { diamonds }, { type: 'gift_received', notes: `${given.length} gifts` })
      // Commissions are counted gift by gift, since each belongs to the time at which its gift was
      // given.
      for (const gift of given) earnFor(service, to, gift.diamonds, gift.at)
    },
  })
  control.add({
    area: 'Creators',
    label: 'Decide a held payout',
    // The newest.
    fields: () => ({ isApproved: true, reason: '' }),
    runFor({ _id, username }, { isApproved, reason }) {
      const held = payoutsOf(db, _id).find(({ status }) => status === 'pending')
      if (!held) return refuse('NOTHING_WAITS', `No beans of ${username} are held.`)
      return decidePayout(service, held._id, isApproved, reason)
    },
  })
  control.add({
    area: 'Creators',
    label: 'Form of a role',
    // "short": one step with one question. "odd": what older apps can't know, and lists that are missing.
    fields: () => ({ role: wanted, form: ['usual', 'short', 'odd'] as const }),
    run({ role, form }) {
      // Made anew instead of read from the store, where an earlier press may have left another
      // form. That is how "usual" brings the original back.
      const usual = sampleForms()[role]
      const name = { name: 'nickname', label: 'Stage name', type: 'text', required: true, step: 1 }
      // A type that apps don't know, a choice whose options are null, and a field with nothing but
      // a name.
      const odd = [
        { name: 'aura', label: 'Aura', type: 'hologram', step: 1 },
        { name: 'colour', label: 'Colour', type: 'radio', options: null, step: 1 },
        { name: 'bare' },
      ]
      // `formFor` reads this entry on each call, so the new form counts at once, both for showing
      // it and for checking what people send.
      db.roleForms[role] = {
        usual,
        short: { formTitle: usual.formTitle, totalSteps: 1, fields: [name] },
        odd: { totalSteps: 1, fields: [name, ...odd] },
      }[form]
    },
  })
}
