import { expect, test } from 'vitest'
import { type Mic, type MicEvent, newMic, nextMic } from './micFacts'

type Facts = `${NonNullable<Mic['wants']> | 'null'} ${Mic['told']}`

test.each<[MicEvent, before: Facts, after: Facts]>([
  ['sit', 'muted muted', 'open open'],
  ['open', 'muted muted', 'open asked'],
  ['mute', 'open muted', 'muted asked'],
  ['answer', 'open asked', 'open open'],
  ['answer', 'muted asked', 'muted muted'],
  // A moderator was faster.
  ['answer', 'open muted', 'open muted'],
  ['word open', 'open muted', 'open open'],
  // As good as the answer: whatever comes after it is about what others do.
  ['word open', 'open asked', 'open open'],
  ['word muted', 'muted asked', 'muted muted'],
  ['word open', 'muted muted', 'muted asked'],
  // Our own change comes back, late.
  ['word open', 'muted asked', 'muted asked'],
  ['word muted', 'open asked', 'open asked'],
  ['word muted', 'open open', 'open muted'],
  ['join open', 'null open', 'open open'],
  ['join open', 'open muted', 'open open'],
  ['join open', 'muted muted', 'muted asked'],
  ['join muted', 'null open', 'muted muted'],
  ['join muted', 'open asked', 'muted muted'],
  ['join muted', 'open open', 'open muted'],
  ['join muted', 'muted asked', 'muted muted'],
])('%s: %s becomes %s', (event, before, after) => {
  const [wants, told] = before.split(' ') as [Mic['wants'] | 'null', Mic['told']]
  const next = nextMic({ ...newMic, wants: wants === 'null' ? null : wants, told }, event)
  expect(`${next.wants} ${next.told}`).toBe(after)
})
