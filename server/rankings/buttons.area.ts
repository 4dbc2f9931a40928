/*
 * Gives the operator controls that change what the rankings are computed from: a gift in the book,
 * the clock, and the switches of the weekly star.
 */
import { periodOf } from '../core/periods'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'

const DAY_MS = 86_400_000

/** Who stands on the boards, and when their time is over. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const personCalled = (name: string) =>
    db.people.get(idOf(name))?._id ?? refuse('NO_PERSON', `There is nobody called "${name}".`)

  control.add({
    area: 'Rankings',
    label: 'Coins for the boards',
    fields: () => ({ from: 'can', to: 'ayse', coins: 50_000, daysAgo: 0 }),
    run({ from, to, coins, daysAgo }) {
      // Both names are looked up before anything is written, so a refused name leaves no gift
      // behind.
      const people = { from: personCalled(from), to: personCalled(to) }
      // May be older than the entries before it: giftsIn sorts by time.
      db.formerGifts.push({ giftId: '', ...people, quantity: 1, coins, at: clock.now() - daysAgo * DAY_MS })
    },
  })

  for (const kind of ['week', 'month'] as const) {
    control.add({
      area: 'Rankings',
      label: `End the ${kind}`,
      // Lands exactly on `endsAt`, which already belongs to the next period.
      run: () => clock.move(periodOf(kind, clock.now()).endsAt - clock.now()),
    })
  }

  control.add({
    area: 'Rankings',
    label: 'Weekly star',
    fields: () => ({ ...db.weeklyStar }),
    run: (wanted) => {
      db.weeklyStar = wanted
    },
  })
}
