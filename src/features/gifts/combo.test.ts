/*
 * Drives `changeCombo` with made-up times, so that pace, countdown and refusals are tested without
 * a clock or a server. Each case lists events with the millisecond at which they come. `play`
 * feeds them in that order, puts in the wakings that `wakesAt` asks for, and notes requests,
 * notices and the end. Events must be listed by rising time, since `play` doesn't sort them.
 */
import { expect, test } from 'vitest'
import { type Combo, type ComboEvent, type ComboStep, changeCombo, comboCount, wakesAt } from './combo'

/** 100 coins for each tap. */
const snap = { gift: { _id: 'teddy', coinPrice: 25 }, recipientIds: ['ayse', 'can'], quantity: 2 }
/**
 * With a null balance no tap is checked against the coins, until an answer brings a number. At
 * 500, five taps fit and the sixth is short.
 */
const start = (balance: number | null): ComboEvent => ({ type: 'started', snap, balance })
const tap: ComboEvent = { type: 'tapped' }
const close: ComboEvent = { type: 'closed' }
const paid = (newBalance: number | null): ComboEvent => ({ type: 'answered', outcome: { ok: true, newBalance } })
const short = (available: number | null): ComboEvent => ({
  type: 'answered',
  outcome: { ok: false, insufficient: true, available },
})
const failed: ComboEvent = { type: 'answered', outcome: { ok: false, insufficient: false, available: null } }
const times = (count: number, event: ComboEvent, at: number) => Array(count).fill([at, event]) as [number, ComboEvent][]

/** Plays events at their times, wakes the combo when it wants to be, and tells what it asked for. */
function play(events: readonly [at: number, event: ComboEvent][]) {
  const told: string[] = []
  const counts: number[] = []
  let combo: Combo | null = null
  const take = (step: ComboStep, at: number) => {
    combo = step.combo
    if (combo) counts.push(comboCount(combo))
    if (step.isShort) told.push(`${at} short`)
    if (step.send) told.push(`${at} send ${step.send}`)
  }
  const wakeUntil = (time: number) => {
    // A waking due at the very time of an event comes before it. The loop ends because a waking
    // either sends, after which `wakesAt` is null until the answer, or ends the combo.
    for (let at = combo && wakesAt(combo); at !== null && at <= time; at = combo && wakesAt(combo)) {
      take(changeCombo(combo, { type: 'woke' }, at), at)
      if (!combo) told.push(`${at} over`)
    }
  }
  for (const [at, event] of events) {
    wakeUntil(at)
    const wasThere = combo !== null
    take(changeCombo(combo, event, at), at)
    if (wasThere && !combo) told.push(`${at} over`)
  }
  wakeUntil(60_000)
  return { told, counts }
}

// A request without an answer keeps its combo, so the second case tells no end. In the case of the
// late answer, the tap at 5000 moves the deadline to 11000, which passes unnoticed during the
// request; the answer at 12000 then sets 18000.
test.each<[name: string, events: [number, ComboEvent][], told: string[]]>([
  [
    'ten taps within a second go out as one, a second after the start',
    [[0, start(5000)], ...times(10, tap, 400), [1300, paid(4000)]],
    ['1000 send 10', '7300 over'],
  ],
  [
    'taps during a request wait for its answer and for their second',
    [
      [0, start(null)],
      [1500, tap],
      [1600, tap],
      [1700, paid(null)],
      [1800, tap],
      [4900, paid(null)],
      [5000, tap],
    ],
    ['1500 send 1', '2500 send 2', '5000 send 1'],
  ],
  [
    'the tap that the coins lack ends it, and those before are still sent',
    [[0, start(500)], ...times(6, tap, 300), [350, tap], [1200, paid(0)]],
    ['300 short', '1000 send 5', '1200 over'],
  ],
  [
    'nothing waits: the tap that the coins lack ends it at once',
    [
      [0, start(50)],
      [300, tap],
    ],
    ['300 short', '300 over'],
  ],
  [
    'refused with coins for some: these are sent at once, then it ends',
    [[0, start(null)], ...times(5, tap, 100), [1300, short(250)], [1350, tap], [1500, paid(50)]],
    ['1000 send 5', '1300 send 2', '1500 short', '1500 over'],
  ],
  [
    'refused with coins for none',
    [[0, start(null)], ...times(5, tap, 100), [1300, short(50)]],
    ['1000 send 5', '1300 short', '1300 over'],
  ],
  [
    'a failure drops what waits; the send has said so itself',
    [
      [0, start(null)],
      [1000, tap],
      [1100, tap],
      [1200, failed],
    ],
    ['1000 send 1', '1200 over'],
  ],
  [
    'closed during a request: no further tap counts, what waits still goes',
    [
      [0, start(null)],
      [1000, tap],
      [1100, tap],
      [1200, close],
      [1300, tap],
      [1500, paid(null)],
      [2200, paid(null)],
    ],
    ['1000 send 1', '2000 send 1', '2200 over'],
  ],
  [
    'an answer after the deadline opens a new countdown',
    [
      [0, start(null)],
      [5000, tap],
      [12_000, paid(null)],
    ],
    ['5000 send 1', '18000 over'],
  ],
  ['nobody taps', [[0, start(null)]], ['6000 over']],
])('%s', (_name, events, told) => {
  const played = play(events)
  expect(played.told).toEqual(told)
  // Sorts a copy, because `sort` changes its array and the check would compare it with itself. The
  // comparator is needed too: by default 10 sorts before 2.
  expect(played.counts, 'the number never falls').toEqual([...played.counts].sort((a, b) => a - b))
})
