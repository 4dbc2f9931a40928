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
  /** Shares of pouches are read at a glance. */
  isFast: boolean
}

export type Lane = { flights: readonly Flight[]; started: readonly string[] }

export const emptyLane: Lane = { flights: [], started: [] }

/** One below the other. */
const rows = [0, 1]

/** So many shares of pouches wait. The others would still cover the chat when nobody remembers the pouch. */
const MOST_SHARES = 16

/**
 * Rows with room at their beginning take the next cards, each card once: words first, then the best shares.
 * The same lane when nothing sets out.
 */
export function startFlights(lane: Lane, cards: readonly BarrageCard[]): Lane {
  const free = rows.filter((row) => !lane.flights.some((flight) => flight.isEntering && flight.row === row))
  const fresh = cards.filter(({ id }) => !lane.started.includes(id))
  const shares = fresh.filter((card) => card.kind === 'pouch').sort((a, b) => b.amount - a.amount)
  const next = [...fresh.filter(({ kind }) => kind === 'text'), ...shares]
  const flights = free.flatMap((row, i) => {
    const card = next[i]
    // Nobody overtakes in a row.
    const isFast = card?.kind === 'pouch' && lane.flights.every((flight) => flight.row !== row || flight.isFast)
    return card ? [{ card, row, isEntering: true, isFast }] : []
  })
  if (flights.length === 0) return lane
  const known = lane.started.filter((id) => cards.some((card) => card.id === id))
  const done = [...flights.map(({ card }) => card), ...shares.slice(MOST_SHARES)]
  return { flights: [...lane.flights, ...flights], started: [...new Set([...known, ...done.map(({ id }) => id)])] }
}

export const endEntering = (lane: Lane, id: string): Lane => ({
  ...lane,
  flights: lane.flights.map((flight) => (flight.card.id === id ? { ...flight, isEntering: false } : flight)),
})

export const endFlight = (lane: Lane, id: string): Lane => ({
  ...lane,
  flights: lane.flights.filter(({ card }) => card.id !== id),
})
