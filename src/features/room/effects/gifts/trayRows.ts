import type { TrayMessage } from './giftShow'

/** The upper and the lower one. */
export type TraySlot = 0 | 1

/** A combo on show: one gift from one person to the same people, again and again. */
export type TrayRowState = {
  comboKey: string
  /** Its latest gift. */
  msg: TrayMessage
  /** Of all its gifts in this row. */
  comboCount: number
  comboCoin: number
  firstShownAt: number
  /** A new one is a row drawn afresh. */
  mountKey: number
  /** Each change pops the total. */
  popSeq: number
  /** Each change plays the arrival of an own gift. Stays 0 for those of others. */
  arriveSeq: number
  hiding: boolean
}

/** An own gift on its way to the upper row. */
export type Flyer = { key: number; imageUrl: string; alt: boolean }

/** A gift that sets off from its row to the seats. */
export type Flight = { row: TraySlot; message: TrayMessage }

export type Task = { does: 'compare' | 'hide' | 'empty'; row: TraySlot } | ({ does: 'fly' } & Flight) | { does: 'land' }

type Rows = [TrayRowState | null, TrayRowState | null]
type Next = [TrayMessage | null, TrayMessage | null]

export type TrayState = {
  rows: Readonly<Rows>
  /** What comes when a leaving row has gone. */
  next: Readonly<Next>
  /** Gifts that wait for a row, the dearest first. */
  mine: readonly TrayMessage[]
  others: readonly TrayMessage[]
  flyers: readonly Flyer[]
  /** What happens by itself, the soonest first. */
  timers: readonly { at: number; task: Task }[]
  rowsShown: number
  flyersSent: number
}

/** A copy that one event fills anew. What lies in it is replaced, never changed itself. */
export type Draft = Omit<TrayState, 'rows' | 'next'> & { rows: Rows; next: Next; now: number; flights: Flight[] }

export const FLYER_MS = 500
export const HIDE_MS = 300
/** Until a new row has come to rest. */
export const SLIDE_MS = 1000
/** So long a row is safe from dearer gifts. */
export const SAFE_MS = 3000
const SHOWN_MS = 6000

export const comboKeyOf = ({ senderId, giftId, recipientCount, recipientName }: TrayMessage): string =>
  [senderId, giftId, recipientCount, recipientName].join('|')

/** A leaving row takes no more gifts. */
export const liveRow = (tray: Draft, row: TraySlot) => (tray.rows[row]?.hiding ? null : tray.rows[row])

export function showNew(tray: Draft, row: TraySlot, msg: TrayMessage) {
  tray.rowsShown += 1
  tray.rows[row] = {
    comboKey: comboKeyOf(msg),
    msg,
    comboCount: msg.count,
    comboCoin: msg.coin,
    firstShownAt: tray.now,
    mountKey: tray.rowsShown,
    popSeq: 1,
    arriveSeq: msg.isMine ? 1 : 0,
    hiding: false,
  }
  scheduleRow(tray, row, tray.now)
  later(tray, tray.now + SLIDE_MS, { does: 'fly', row, message: msg })
}

export function updateSame(tray: Draft, row: TraySlot, shown: TrayRowState, msg: TrayMessage) {
  tray.rows[row] = {
    ...shown,
    msg,
    comboCount: shown.comboCount + msg.count,
    comboCoin: shown.comboCoin + msg.coin,
    popSeq: shown.popSeq + 1,
    arriveSeq: shown.arriveSeq + (msg.isMine ? 1 : 0),
  }
  scheduleRow(tray, row, shown.firstShownAt)
  startFlight(tray, row, msg)
}

/** The row leaves, and makes room for the next gift. */
export function hideRow(tray: Draft, row: TraySlot, next: TrayMessage | null) {
  const shown = tray.rows[row]
  if (!shown) return
  tray.rows[row] = { ...shown, hiding: true }
  tray.next[row] = next
  stopTimers(tray, row)
  later(tray, tray.now + HIDE_MS, { does: 'empty', row })
}

export function startFlight(tray: Draft, row: TraySlot, message: TrayMessage) {
  if (message.count > 0) tray.flights.push({ row, message })
}

export function sendFlyer(tray: Draft, { giftImageUrl }: TrayMessage) {
  const flyer = { key: tray.flyersSent, imageUrl: giftImageUrl, alt: tray.flyersSent % 2 === 1 }
  tray.flyersSent += 1
  tray.flyers = [...tray.flyers, flyer]
  later(tray, tray.now + FLYER_MS, { does: 'land' })
}

function scheduleRow(tray: Draft, row: TraySlot, firstShownAt: number) {
  stopTimers(tray, row)
  later(tray, Math.max(tray.now, firstShownAt + SAFE_MS), { does: 'compare', row })
  later(tray, tray.now + SHOWN_MS, { does: 'hide', row })
}

/** What has been given still flies. */
function stopTimers(tray: Draft, row: TraySlot) {
  tray.timers = tray.timers.filter(({ task }) => task.does === 'fly' || task.does === 'land' || task.row !== row)
}

function later(tray: Draft, at: number, task: Task) {
  tray.timers = [...tray.timers, { at, task }].sort((a, b) => a.at - b.at)
}
