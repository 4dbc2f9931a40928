export const MOST = 6
/** Strokes to the finish. */
export const TRACK = 150
/** Nobody paddles faster than this by hand. */
const QUICKEST_MS = 55

/** How long each part lasts. People may still join while the others wait. */
const times = { ready: 8000, on: 30_000, over: 9000 } as const

type Side = 'left' | 'right'
type Paddler = {
  uid: string
  strokes: number
  side?: Side
  /** Of their last stroke. */
  at: number
}
/** `until`: when the next part begins. While it is open, people come when they like. */
export type Race = { phase: 'open' | keyof typeof times; until: number | null; paddlers: readonly Paddler[] }

export type RaceEvent =
  | { type: 'joined' | 'left'; uid: string }
  | { type: 'paddled'; uid: string; side: Side }
  /** `until` has come. */
  | { type: 'time' }

export const newRace: Race = { phase: 'open', until: null, paddlers: [] }

const enter = (race: Race, phase: keyof typeof times, now: number): Race => ({
  ...race,
  phase,
  until: now + times[phase],
})

function join(race: Race, uid: string, now: number): Race {
  if (race.phase === 'over') return join(newRace, uid, now)
  const isFull = race.paddlers.length >= MOST
  if (race.phase === 'on' || isFull || race.paddlers.some((paddler) => paddler.uid === uid)) return race
  const next = { ...race, paddlers: [...race.paddlers, { uid, strokes: 0, at: now }] }
  return race.phase === 'open' && next.paddlers.length >= 2 ? enter(next, 'ready', now) : next
}

function leave(race: Race, uid: string, now: number): Race {
  if (race.phase === 'over') return race
  const paddlers = race.paddlers.filter((paddler) => paddler.uid !== uid)
  if (race.phase !== 'on') return paddlers.length < 2 ? { phase: 'open', until: null, paddlers } : { ...race, paddlers }
  return endIfHome({ ...race, paddlers }, now)
}

const isHome = ({ strokes }: Paddler) => strokes >= TRACK
const endIfHome = (race: Race, now: number): Race => (race.paddlers.every(isHome) ? enter(race, 'over', now) : race)

/** Only the other side brings a canoe forward. */
function paddle(race: Race, uid: string, side: Side, now: number): Race {
  const paddler = race.paddlers.find((each) => each.uid === uid)
  if (race.phase !== 'on' || !paddler || isHome(paddler)) return race
  if (paddler.side === side || now - paddler.at < QUICKEST_MS) return race
  const stroke = { ...paddler, side, strokes: paddler.strokes + 1, at: now }
  return endIfHome({ ...race, paddlers: race.paddlers.map((each) => (each === paddler ? stroke : each)) }, now)
}

export function changeRace(race: Race, event: RaceEvent, now: number): Race {
  switch (event.type) {
    case 'joined':
      return join(race, event.uid, now)
    case 'left':
      return leave(race, event.uid, now)
    case 'paddled':
      return paddle(race, event.uid, event.side, now)
    case 'time':
      if (race.phase === 'ready') return enter(race, 'on', now)
      return race.phase === 'on' ? enter(race, 'over', now) : newRace
  }
}

/** The furthest first. Of those at the finish, whoever was there first. */
export const placesOf = ({ paddlers }: Race): string[] =>
  paddlers.toSorted((one, other) => other.strokes - one.strokes || one.at - other.at).map(({ uid }) => uid)
