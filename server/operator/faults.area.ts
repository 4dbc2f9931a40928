/*
 * Gives the operator buttons that spoil the answers to chosen calls and buttons that shift the
 * server's clock. Each fault is registered with the call it is meant for, how many times it
 * applies and what kind it is.
 */
import type { Area } from '../core/service'

const MINUTE = 60_000

export const area: Area = ({ clock, control, faults }) => {
  control.add({
    area: 'Faults',
    label: 'Answer in place of a call',
    fields: () => ({ call: 'GET /auth/me', times: 1, status: 500, body: '{"success": false, "error": "BROKEN"}' }),
    run: ({ call, times, status, body }) => faults.add(call, times, { kind: 'instead', status, body }),
  })
  control.add({
    area: 'Faults',
    label: 'Carry out, but lose the answer',
    fields: () => ({ call: 'GET /auth/me', times: 1, answer: ['late', 'never', 'broken'], lateByMs: 5000 }) as const,
    // Just "late" carries a delay. For "never" and "broken" the choice itself is the kind, and
    // `lateByMs` is ignored.
    run: ({ call, times, answer, lateByMs }) =>
      faults.add(call, times, answer === 'late' ? { kind: 'late', ms: lateByMs } : { kind: answer }),
  })
  control.add({
    area: 'Faults',
    label: 'Odd answers: a null in each list, numbers as texts',
    fields: () => ({ call: '*', times: 10_000 }),
    run: ({ call, times }) => faults.add(call, times, { kind: 'odd' }),
  })
  control.add({ area: 'Faults', label: 'No more faults', run: faults.clear })

  control.add({
    area: 'Clock',
    label: 'Move the clock',
    fields: () => ({ minutes: 60 }),
    // The clock moves in milliseconds: 60 minutes become 3,600,000.
    run: ({ minutes }) => clock.move(minutes * MINUTE),
  })
  control.add({ area: 'Clock', label: 'Back to the true time', run: clock.reset })
}
