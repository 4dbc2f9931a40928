/*
 * Adds three staff actions to the control: handing in submissions, making a transfer that is held,
 * and deciding the first entry of a queue. They use the same submissions and queues as the
 * simulated people and the staff routes, so their effects show up in the same lists.
 */
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { idOf } from '../../people/samplePeople'
import { move } from '../../wallet/move'
import { payOut } from '../../wallet/payouts'
import { queueNames, queues } from './queues'
import { type Submission, submissions } from './submit'

const DAY = 24 * 3_600_000

/** What fills the staff's queues, and empties them. */
export const area: Area = (service) => {
  const { clock, control } = service

  control.add({
    area: 'Staff',
    label: 'Somebody hands in something',
    // Where fields gives an array, run gets one value picked from it.
    fields: () => ({ kind: Object.keys(submissions) as Submission[], howMany: 1 }),
    run({ kind, howMany }) {
      for (let i = 0; i < howMany; i++) submissions[kind](service)
    },
  })
  control.add({
    area: 'Staff',
    label: 'Hold a transfer',
    // To Burak, whatever the sum. The account gets this age.
    fields: () => ({ beans: 600, accountDays: 13 }),
    runFor(user, { beans, accountDays }) {
      // Age and beans are set before payOut runs, so that it finds both on the account. With 13
      // days, createdAt becomes the present minus 13 times 86,400,000 milliseconds, and it stays
      // that way afterwards.
      user.createdAt = new Date(clock.now() - accountDays * DAY).toISOString()
      move(service, user._id, { beans }, { type: 'admin_credit', from: null })
      payOut(service, user, { dealerId: idOf('burak'), beans, source: 'personal' }, true)
    },
  })
  control.add({
    area: 'Staff',
    label: 'A colleague decides the first',
    fields: () => ({ queue: queueNames, isApproved: true, reason: '' }),
    run({ queue, isApproved, reason }) {
      // Takes the head of the queue and calls its decide directly, without decideOn, so no seen
      // value is asked for.
      const [first] = queues[queue](service)
      if (!first) return refuse('NOTHING_WAITS', 'Nothing waits here.')
      return first.decide(isApproved, reason)
    },
  })
}
