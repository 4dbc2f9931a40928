import { unlessRefused } from '../../core/refuse'
import type { Area } from '../../core/service'
import { anyOf } from '../../room/guests'
import { type QueueName, queues } from './queues'
import { type Submission, submissions } from './submit'

/** Where so much waits, nobody hands in more. */
const FULL = 40

const habits: [Submission, QueueName][] = [
  ['post', 'posts'],
  ['post with pictures', 'posts'],
  ['picture', 'pictures'],
  ['nickname', 'nicknames'],
  ['report', 'reports'],
]

/** Simulated people hand in something now and then, and report each other. */
export const area: Area = (service) =>
  service.bots.add(
    () => 45_000 + Math.random() * 90_000,
    () => {
      const [kind, queue] = anyOf(habits) ?? []
      if (!kind || !queue || queues[queue](service).length >= FULL) return
      unlessRefused(() => submissions[kind](service))
    },
  )
