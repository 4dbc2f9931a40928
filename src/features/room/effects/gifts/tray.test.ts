/*
 * Plays lists of timed gifts through changeTray and checks what the two rows show at chosen
 * moments and which gifts fly off. No real clock is needed: play keeps the state, passes each next
 * one in, and jumps from timer to timer by reading the times that the state itself holds. The
 * table covers placing, waiting and outbidding; the tests after it cover flights, clearing and a
 * flood of gifts.
 */
import { expect, test } from 'vitest'
import type { TrayMessage } from './giftShow'
import { changeTray, emptyTray, type TrayEvent } from './tray'
import type { TrayRowState } from './trayRows'

/**
 * `coin` is the total for the whole message, not the price of one. The sender named 'I' is
 * oneself.
 */
const gift = (senderName: string, coin = 10, more: Partial<TrayMessage> = {}): TrayMessage => ({
  id: senderName,
  senderId: senderName,
  senderName,
  giftId: 'rose',
  giftImageUrl: '',
  count: 1,
  recipientCount: 1,
  recipientName: 'Ayse',
  coin,
  isMine: senderName === 'I',
  targets: [],
  ...more,
})

type Gifts = [at: number, gift: TrayMessage][]

/** Gives gifts at their times. Tells what the rows show at others, a leaving one in brackets, and what flies to the seats. */
function play(gifts: Gifts, times: number[]) {
  let tray = emptyTray
  const flights: string[] = []

  function change(event: TrayEvent, now: number) {
    const next = changeTray(tray, event, now)
    tray = next.state
    flights.push(
      ...next.flights.map(({ row, message }) => `${now}: ${message.count} of ${message.senderName}, row ${row}`),
    )
  }
  // Wakes the tray at exactly the time of its first timer, up to and including `end`. The first
  // timer is read anew after each change, because a task may have set further ones.
  function passTo(end: number) {
    for (let at = tray.timers[0]?.at; at !== undefined && at <= end; at = tray.timers[0]?.at) {
      change({ type: 'timePassed' }, at)
    }
  }

  // Times must ascend, as the state can't go back. The table's keys do so by themselves:
  // whole-number keys of an object are listed in ascending order.
  const rows = times.map((time, i) => {
    // Starts at -1, so that gifts at 0 are not left out.
    const since = times[i - 1] ?? -1
    for (const [at, message] of gifts.filter(([at]) => at > since && at <= time)) {
      // Timers due at the same moment run before the gift is placed.
      passTo(at)
      change({ type: 'given', message }, at)
    }
    passTo(time)
    return [time, tray.rows.map(look).join(', ')]
  })
  return { tray, flights, rows: Object.fromEntries(rows) }
}

function look(row: TrayRowState | null): string {
  const text = row ? `${row.msg.senderName} ${row.comboCount}` : '-'
  return row?.hiding ? `(${text})` : text
}

// Prices sit close to the limit of five times. Against a row of 1000 coins, 5004 is not enough,
// since floor(5004 / 5) is 1000 and must be greater; 50,000 is, and goes to the cheaper row
// although it outbids both. Against 100 coins, 505 gives 101 and wins, but only at 3000 ms, when
// that row has been seen long enough. A row that leaves is in brackets for 300 ms.
test.each<[string, Gifts, Record<number, string>]>([
  [
    'two combos take a row each, and a combo stays for 6 seconds after its last gift',
    [
      [0, gift('Can')],
      [100, gift('Mert')],
      [5000, gift('Can', 70, { count: 7 })],
    ],
    { 100: 'Can 1, Mert 1', 5000: 'Can 8, Mert 1', 6100: 'Can 8, (Mert 1)', 6400: 'Can 8, -', 11300: '-, -' },
  ],
  [
    'who finds both rows taken waits, the dearest first, gifts of one combo as one',
    [
      [0, gift('Can', 100)],
      [0, gift('Mert', 100)],
      [1000, gift('Elif', 30)],
      [1000, gift('Deniz', 40)],
      [1000, gift('Elif', 30)],
    ],
    { 3000: 'Can 1, Mert 1', 6000: '(Can 1), (Mert 1)', 6300: 'Elif 2, Deniz 1' },
  ],
  [
    'a dearer gift waits until a row has been seen for 3 seconds',
    [
      [0, gift('Can', 100)],
      [500, gift('Mert', 10)],
      [1000, gift('Elif', 505)],
    ],
    { 2999: 'Can 1, Mert 1', 3000: '(Can 1), Mert 1', 3300: 'Elif 1, Mert 1' },
  ],
  [
    'it takes the cheaper row, and only if worth five times as much',
    [
      [0, gift('Can', 9000)],
      [0, gift('Mert', 1000)],
      [4000, gift('Deniz', 5004)],
      [4100, gift('Elif', 50_000)],
    ],
    { 4000: 'Can 1, Mert 1', 4100: 'Can 1, (Mert 1)', 4400: 'Can 1, Elif 1' },
  ],
  [
    'an own gift takes the upper row, whose combo moves down and counts anew',
    [
      [0, gift('Can', 700, { count: 70 })],
      [2000, gift('I')],
      [2500, gift('Can', 20, { count: 2 })],
    ],
    { 2000: '(Can 70), Can 0', 2300: 'I 1, Can 0', 2500: 'I 1, Can 2' },
  ],
  [
    'without room below, that combo is given up',
    [
      [0, gift('Can')],
      [0, gift('Mert')],
      [2000, gift('I')],
    ],
    { 2300: 'I 1, Mert 1' },
  ],
  [
    'an own gift waits for another own one, which no price drives away',
    [
      [0, gift('I')],
      [0, gift('Mert', 100_000)],
      [1000, gift('I', 10, { giftId: 'teddy', count: 5 })],
      [4000, gift('Elif', 90_000)],
    ],
    { 4000: 'I 1, Mert 1', 6000: '(I 1), (Mert 1)', 6300: 'I 5, Elif 1' },
  ],
  [
    'an own gift comes before another for which a row is leaving',
    [
      [0, gift('Can')],
      [0, gift('Mert', 20)],
      [4000, gift('Elif', 100)],
      [4100, gift('I')],
    ],
    { 4000: '(Can 1), Mert 1', 4300: 'I 1, Mert 1', 6300: 'I 1, Elif 1' },
  ],
  [
    'a gift that waits while its combo gets a row is dropped, and the next one takes the place',
    [
      [0, gift('Can')],
      [0, gift('Mert')],
      [1000, gift('Elif', 40)],
      [1000, gift('Deniz', 30)],
      [4000, gift('Elif', 500)],
    ],
    { 4300: 'Elif 1, Mert 1', 6300: 'Elif 1, Deniz 1' },
  ],
])('%s', (_name, gifts, rows) => expect(play(gifts, Object.keys(rows).map(Number)).rows).toEqual(rows))

// Can's first gift flies 1000 ms after its row appears, the second at once. One's own gift comes
// at 2000, gets the row at 2300 and flies at 3300. Can's combo moves down with a count of 0, so it
// doesn't fly again.
test('every gift flies once: the first when its row has come to rest, further ones at once', () => {
  const gifts: Gifts = [
    [0, gift('Can', 70, { count: 7 })],
    [400, gift('Can', 20, { count: 2 })],
    [2000, gift('I')],
  ]
  expect(play(gifts, [20_000]).flights).toEqual([
    '400: 2 of Can, row 0',
    '1000: 7 of Can, row 0',
    '3300: 1 of I, row 0',
  ])
})

test('nothing is left after the last gift, nor after clearing', () => {
  const gifts = ['Can', 'I', 'Mert', 'Elif'].map((name, i): Gifts[number] => [i * 100, gift(name)])
  const done = play(gifts, [60_000]).tray
  // At 350 ms much is still under way: Can's old row is leaving for one's own gift, and Mert and
  // Elif wait.
  const cleared = changeTray(play(gifts, [350]).tray, { type: 'cleared' }, 350).state
  for (const tray of [done, cleared]) {
    // These two totals run on, also through clearing, so they are taken from the result and all
    // else must equal the empty tray.
    const { rowsShown, flyersSent } = tray
    expect(tray).toEqual({ ...emptyTray, rowsShown, flyersSent })
  }
})

test('a storm of gifts is over within a minute', () => {
  // Every sender differs and all pay the same, so nothing joins or outbids. The last gift comes at
  // 19,900. At most 16 wait then, 8 for each row at about 6.3 seconds apiece, which with the
  // combos on show takes some 57 seconds and ends before 80,000.
  const storm = Array.from({ length: 200 }, (_, i): Gifts[number] => [i * 100, gift(`${i}`, 10)])
  expect(play(storm, [80_000]).rows).toEqual({ 80000: '-, -' })
})
