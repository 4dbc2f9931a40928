import type { TrayMessage } from './giftShow'
import {
  comboKeyOf,
  type Draft,
  type Flight,
  hideRow,
  liveRow,
  SAFE_MS,
  sendFlyer,
  showNew,
  startFlight,
  type Task,
  type TraySlot,
  type TrayState,
  updateSame,
} from './trayRows'

export type TrayEvent = { type: 'given'; message: TrayMessage } | { type: 'timePassed' } | { type: 'cleared' }

const nothing = { rows: [null, null], next: [null, null], mine: [], others: [], flyers: [], timers: [] } as const
export const emptyTray: TrayState = { ...nothing, rowsShown: 0, flyersSent: 0 }

/** The list of running gifts after an event, and the gifts that set off to the seats now. */
export function changeTray(before: TrayState, event: TrayEvent, now: number): { state: TrayState; flights: Flight[] } {
  if (event.type === 'cleared') return { state: { ...before, ...nothing }, flights: [] }

  const tray: Draft = { ...before, rows: [...before.rows], next: [...before.next], now, flights: [] }
  if (event.type === 'given') place(tray, event.message)
  for (let [first] = tray.timers; first && first.at <= now; [first] = tray.timers) {
    tray.timers = tray.timers.slice(1)
    run(tray, first.task)
  }
  const { flights, now: _, ...state } = tray
  return { state, flights }
}

function run(tray: Draft, task: Task) {
  switch (task.does) {
    case 'fly':
      return startFlight(tray, task.row, task.message)
    case 'compare':
      return compare(tray, task.row)
    case 'hide':
      return hideRow(tray, task.row, null)
    case 'empty':
      return refill(tray, task.row)
    case 'land':
      // All take equally long: the first to leave is the first to arrive.
      tray.flyers = tray.flyers.slice(1)
  }
}

/** In a storm of gifts more would wait for so long that nobody remembered them. These take less than a minute. */
const MOST_WAITING = 16

const slots: readonly TraySlot[] = [0, 1]

function place(tray: Draft, message: TrayMessage) {
  if (message.isMine) return placeMine(tray, message)

  for (const row of slots) {
    const shown = liveRow(tray, row)
    if (shown?.comboKey === comboKeyOf(message)) return updateSame(tray, row, shown, message)
  }
  const free = slots.find((row) => !tray.rows[row])
  if (free !== undefined) return showNew(tray, free, message)

  const [upper, lower] = tray.rows
  const cheapestFirst = upper && lower && upper.comboCoin > lower.comboCoin ? slots.toReversed() : slots
  const lesser = cheapestFirst.find((row) => outbids(tray, row, message))
  if (lesser !== undefined) hideRow(tray, lesser, message)
  else tray.others = enqueue(tray.others, message).slice(0, MOST_WAITING)
}

/** One's own gifts always take the upper row. Only others of one's own keep them waiting. */
function placeMine(tray: Draft, message: TrayMessage) {
  if (message.count > 0) sendFlyer(tray, message)

  const upper = liveRow(tray, 0)
  if (upper?.comboKey === comboKeyOf(message)) return updateSame(tray, 0, upper, message)
  if (!tray.rows[0]) return showNew(tray, 0, message)
  if (upper && !upper.msg.isMine) {
    hideRow(tray, 0, message)
    // It moves down, and has flown already.
    if (!tray.rows[1]) showNew(tray, 1, { ...upper.msg, count: 0 })
    return
  }
  tray.mine = enqueue(tray.mine, message)
  const [next] = tray.next
  if (next && !next.isMine) {
    tray.next[0] = null
    place(tray, next)
  }
}

/** Whether a gift is so much dearer than a row that it takes its place. */
function outbids(tray: Draft, row: TraySlot, { coin }: TrayMessage): boolean {
  const shown = liveRow(tray, row)
  if (!shown || shown.msg.isMine || tray.now - shown.firstShownAt < SAFE_MS) return false
  return Math.floor(coin / 5) > shown.comboCoin
}

/** A row is no longer safe from what waits. */
function compare(tray: Draft, row: TraySlot) {
  const [dearest, ...rest] = tray.others
  if (!dearest || !outbids(tray, row, dearest)) return
  tray.others = rest
  hideRow(tray, row, dearest)
}

/** A row has gone. */
function refill(tray: Draft, row: TraySlot) {
  const next = tray.next[row]
  tray.rows[row] = null
  tray.next[row] = null
  if (next) place(tray, next)
  // It may have joined the other row.
  while (!tray.rows[row]) {
    const waiting = (row === 0 && poll(tray, 'mine')) || poll(tray, 'others')
    if (!waiting) return
    place(tray, waiting)
  }
}

/** Gifts of one combo wait as one. */
function enqueue(queue: readonly TrayMessage[], message: TrayMessage): TrayMessage[] {
  const same = queue.find((waiting) => comboKeyOf(waiting) === comboKeyOf(message))
  const { coin, count } = same ?? { coin: 0, count: 0 }
  const all = { ...message, coin: message.coin + coin, count: message.count + count }
  return [...queue.filter((waiting) => waiting !== same), all].sort((a, b) => b.coin - a.coin)
}

/** The first whose combo isn't on show already. */
function poll(tray: Draft, queue: 'mine' | 'others'): TrayMessage | undefined {
  const shown = tray.rows.map((row) => row?.comboKey)
  const waiting = tray[queue]
  const first = waiting.findIndex((message) => !shown.includes(comboKeyOf(message)))
  tray[queue] = first < 0 ? [] : waiting.slice(first + 1)
  return waiting[first]
}
