import type { LudoGameEvents } from '../ludo'

/** Milliseconds. One square of a walk, a captured piece's way home, the spin of a die. */
export const STEP_MS = 200
export const KILL_RETURN_MS = 420
export const ROLL_MS = 800

/** How long the parts of a show take before the next one begins. */
export const showParts = {
  rolled: 350,
  lostTurn: 900,
  afterCapture: 200,
  missile: 650,
  bomb: 450,
  /** In, gone, out, there. */
  door: [350, 250, 300, 250],
  diceProp: 800,
  ice: 700,
} as const

const CAPTURE_MS = KILL_RETURN_MS + showParts.afterCapture
const sum = (times: readonly number[]) => times.reduce((all, ms) => all + ms, 0)

type Moved = LudoGameEvents['l106:moved']

/** A walk through a door ends on it: the exit isn't walked to. */
export function walkOf({ path, from, to, prop }: Moved): number[] {
  const walk = path?.length ? path : [prop && from !== 0 ? prop.pos : to]
  if (prop?.type !== 'door') return [...walk]
  const door = walk.indexOf(prop.pos)
  if (door >= 0) return walk.slice(0, door + 1)
  return walk.at(-1) === (prop.doorToPos ?? to) ? [...walk.slice(0, -1), prop.pos] : [...walk]
}

function propTime({ prop }: Moved): number {
  const captures = prop?.kickBacks?.length ? CAPTURE_MS : 0
  switch (prop?.type) {
    case 'missile':
      return showParts.missile + captures
    case 'bomb':
      return showParts.bomb + CAPTURE_MS
    case 'door':
      return sum(showParts.door) + captures
    case 'dice':
      return showParts.diceProp
    case 'ice':
      return prop.iceUid ? showParts.ice : 0
    default:
      return 0
  }
}

/**
 * How long apps play an event before the next one. The server waits as long before the next turn: else its seconds run
 * out while pieces still walk.
 */
export function showTime<Name extends keyof LudoGameEvents>(name: Name, event: LudoGameEvents[Name]): number {
  if (name === 'l106:rolled') {
    return ROLL_MS + ((event as LudoGameEvents['l106:rolled']).skip ? showParts.lostTurn : showParts.rolled)
  }
  if (name !== 'l106:moved') return 0
  const moved = event as Moved
  const captures = moved.kickBacks?.length ? CAPTURE_MS : 0
  return walkOf(moved).length * STEP_MS + captures + propTime(moved)
}
