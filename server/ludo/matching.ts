import { randomUUID } from 'node:crypto'
import type { LudoTicket } from '@protocol/ludo'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { count } from '../family/tasks'
import { startGame } from './course'
import { gameOf, snapshotFor } from './games'
import { pay, payBack } from './money'
import { anyRobot, isRobot, seatOf } from './robots'
import type { Ticket, WaitingTable, Wish } from './waiting'

const SECOND_MS = 1000
/** From then on a robot comes each second. */
const ALONE_SECONDS = 6
/** Until the last who came has been seen. */
const LOOK_MS = 1000
/** So long the fee of somebody whose line is gone waits for them. */
const REST_MS = 30_000

/** As apps know it. */
export const wishOf = ({ ticketId, mode, players, fee }: Ticket): LudoTicket => ({ ticketId, mode, players, fee })

export const ticketOf = ({ ludo }: Service['db'], uid: string): Ticket | undefined =>
  [...ludo.tickets.values()].find((ticket) => ticket.uid === uid)

export const tableOf = ({ ludo }: Service['db'], uid: string): WaitingTable | undefined =>
  [...ludo.tables].find(({ seats }) => seats.includes(uid))

/** Takes the fee. Who waits already gets the same ticket. */
export function queueUp(service: Service, uid: string, { mode, players, fee }: Wish): Ticket {
  const { clock, db } = service
  const known = ticketOf(db, uid)
  if (known) {
    wake(service, known)
    return known
  }
  if (gameOf(db, uid)) refuse('ALREADY_IN_GAME', 'Their last game goes on.')
  const { fees, modes, playerCounts } = db.ludo.config
  if (!modes.includes(mode) || !playerCounts.includes(players) || !fees.includes(fee)) {
    refuse('BAD_PARAMS', 'There is no such game.')
  }
  pay(service, uid, fee, 'Entry')
  const ticket: Ticket = { ticketId: randomUUID(), mode, players, fee, uid, since: clock.now() }
  db.ludo.tickets.set(ticket.ticketId, ticket)
  findSeat(service, ticket)
  return ticket
}

/** With others who want the same. */
function findSeat(service: Service, { uid, mode, players, fee }: Ticket): void {
  const { clock, db } = service
  const isSame = (table: WaitingTable) => table.mode === mode && table.players === players && table.fee === fee
  let table = [...db.ludo.tables].find((other) => isSame(other) && other.seats.includes(null))
  if (!table) {
    table = { mode, players, fee, seats: Array(players).fill(null), seconds: 0 }
    db.ludo.tables.add(table)
    const waited = table
    clock.at(clock.now() + SECOND_MS, () => goOn(service, waited))
  }
  sitDown(service, table, uid)
}

/** Each second people hear who is there, and whoever is missing may be a robot. */
function goOn(service: Service, table: WaitingTable): void {
  const { clock, db } = service
  if (!db.ludo.tables.has(table)) return
  table.seconds++
  if (table.seconds >= ALONE_SECONDS && table.seats.includes(null)) sitDown(service, table, anyRobot(table.seats))
  else tellWaiting(service, table)
  clock.at(clock.now() + SECOND_MS, () => goOn(service, table))
}

export function sitDown(service: Service, table: WaitingTable, uid: string): void {
  const { clock } = service
  table.seats[table.seats.indexOf(null)] = uid
  tellWaiting(service, table)
  if (!table.seats.includes(null)) clock.at(clock.now() + LOOK_MS, () => begin(service, table))
}

function tellWaiting({ clock, db, push }: Service, table: WaitingTable): void {
  const seats = table.seats.map((uid) => (uid === null ? null : seatOf(db, uid)))
  for (const { ticketId, since, uid } of ticketsAt(db, table)) {
    if (!db.crowd.has(uid)) push.toUser(uid, 'l106:match_update', { ticketId, seats, waitedMs: clock.now() - since })
  }
}

const ticketsAt = ({ ludo }: Service['db'], { seats }: WaitingTable) =>
  [...ludo.tickets.values()].filter(({ uid }) => seats.includes(uid))

function begin(service: Service, table: WaitingTable): void {
  const { db, push } = service
  const seats = table.seats.filter((uid) => uid !== null)
  // Somebody has left meanwhile, or it has begun.
  if (seats.length < table.players || !db.ludo.tables.delete(table)) return
  const tickets = ticketsAt(db, table)
  for (const { ticketId } of tickets) db.ludo.tickets.delete(ticketId)
  const game = startGame(service, { mode: table.mode, fee: table.fee, seats })
  for (const { uid } of tickets) {
    if (table.fee > 0) count(service, uid, 'bet')
    if (!db.crowd.has(uid))
      push.toUser(uid, 'l106:start', { gameId: game.id, snapshot: snapshotFor(service, game, uid) })
  }
}

/** Nobody waits for somebody who is gone; and without people, nobody waits at all. */
function getUp(service: Service, uid: string): void {
  const { db } = service
  const table = tableOf(db, uid)
  if (!table) return
  table.seats = table.seats.map((other) => (other === uid ? null : other))
  const isPerson = (other: string | null) => other !== null && !isRobot(other) && !db.crowd.has(other)
  if (table.seats.some(isPerson)) {
    tellWaiting(service, table)
    return
  }
  db.ludo.tables.delete(table)
  for (const ticket of ticketsAt(db, table)) dropTicket(service, ticket)
}

/** The fee goes back, once. */
export function dropTicket(service: Service, { fee, ticketId, uid, callOff }: Ticket): void {
  if (!service.db.ludo.tickets.delete(ticketId)) return
  callOff?.()
  payBack(service, uid, fee, 'Entry returned')
  getUp(service, uid)
}

/** Somebody's line is gone: no game begins without them. */
export function rest(service: Service, uid: string): void {
  const { clock, db } = service
  const ticket = ticketOf(db, uid)
  if (!ticket || ticket.callOff) return
  getUp(service, uid)
  ticket.callOff = clock.at(clock.now() + REST_MS, () => dropTicket(service, ticket))
}

/** Their app is back, and knows that they wait. */
export function wake(service: Service, ticket: Ticket): void {
  if (!ticket.callOff) return
  ticket.callOff()
  ticket.callOff = undefined
  findSeat(service, ticket)
}
