import type { PouchTier } from '@protocol/pouches'

/** Somebody's words for everybody in the room, or what they got of a pouch. */
export type BarrageCard = { id: string; name: string; avatar: string } & (
  | { kind: 'text'; text: string }
  | { kind: 'pouch'; amount: number; tier: PouchTier }
)

type Flight = {
  card: BarrageCard
  row: number
  /** Part of it is still outside: nobody can follow in this row. */
  isEntering: boolean
}

export type Lane = { flights: readonly Flight[]; started: readonly string[] }

export const emptyLane: Lane = { flights: [], started: [] }

/** One below the other. */
const rows = [0, 1]

/** Rows with room at their beginning take the next cards, each card once. The same lane when nothing sets out. */
export function startFlights(lane: Lane, cards: readonly BarrageCard[]): Lane {
  const free = rows.filter((row) => !lane.flights.some((flight) => flight.isEntering && flight.row === row))
  const waiting = cards.filter(({ id }) => !lane.started.includes(id))
  const flights = free.flatMap((row, i) => (waiting[i] ? [{ card: waiting[i], row, isEntering: true }] : []))
  if (flights.length === 0) return lane
  const known = lane.started.filter((id) => cards.some((card) => card.id === id))
  return { flights: [...lane.flights, ...flights], started: [...known, ...flights.map(({ card }) => card.id)] }
}

export const endEntering = (lane: Lane, id: string): Lane => ({
  ...lane,
  flights: lane.flights.map((flight) => (flight.card.id === id ? { ...flight, isEntering: false } : flight)),
})

export const endFlight = (lane: Lane, id: string): Lane => ({
  ...lane,
  flights: lane.flights.filter(({ card }) => card.id !== id),
})
