/*
 * Gives the operator two buttons, each of which queues one fault for the next picture: a failure
 * or a delay.
 */
import type { Area } from '../core/service'

export const area: Area = ({ control, faults }) => {
  control.add({
    area: 'Faults',
    label: 'Next picture fails',
    run: () => faults.add('picture', 1, { kind: 'instead', status: 500, body: '' }),
  })
  control.add({
    area: 'Faults',
    label: 'Next picture takes 5 s',
    run: () => faults.add('picture', 1, { kind: 'late', ms: 5000 }),
  })
}
