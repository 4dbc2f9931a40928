import { type BoardPoint, rotatePt } from '@protocol/rules/ludoBoard'
import { IMG, PROP, SPARKLE } from '../ludoAssets'
import type { Ludo106Effect } from '../ludoState'
import { inOutCubic, inOutQuad, inQuad, linear, outBack, outCubic, passed } from './eases'
import type { Fx } from './fx'

/** What happens on the board, in cells. */
type BoardShow = { at: BoardPoint; shows: readonly Fx[] }

const laugh = face(IMG.laugh)
const cry = face(IMG.cry)
const smallExplosion = explosion(2.2, 520)
const bigExplosion = explosion(3.2, 650)

/** Null for a kind that nobody knows. */
export function boardFx(effect: Ludo106Effect, rot: number): BoardShow | null {
  const turned = (point: BoardPoint) => rotatePt(point, rot)
  switch (effect.kind) {
    case 'emoji':
      return { at: turned(effect.at), shows: [effect.face === 'laugh' ? laugh : cry] }
    case 'explosion':
      return { at: turned(effect.at), shows: [effect.big ? bigExplosion : smallExplosion] }
    case 'missile':
      return missile(turned(effect.from), effect.to && turned(effect.to))
    case 'door':
      return { at: turned(effect.at), shows: [door] }
    case 'diceProp':
      return { at: turned(effect.at), shows: [diceProp] }
    case 'iceFly':
      return iceFly(turned(effect.from), turned(effect.to))
    case 'sparkle':
      return { at: turned(effect.at), shows: sparkle }
    default:
      return null
  }
}

/** Stands on its point. */
function face(picture: string): Fx {
  const height = (2.1 * 52) / 48
  const pose = (share: number) => {
    const ms = 2200 * share
    const come = passed(ms, 0, 200)
    const opacity = inOutQuad(come) * (1 - inOutQuad(passed(ms, 2100, 2200)))
    return { y: -0.45 * height, opacity, scale: 0.6 + 0.4 * outBack(come) }
  }
  return { ms: 2200, ease: linear, layers: [{ picture, width: 2.1, height, pose }] }
}

function explosion(width: number, ms: number): Fx {
  const spark = (turn: number) => (t: number) => ({
    x: 0.55 * width * t * Math.cos(turn),
    y: 0.55 * width * t * Math.sin(turn),
    opacity: 1 - t,
  })
  return {
    ms,
    ease: outCubic,
    layers: [
      { ring: '#ffb347', line: 0.22, width, pose: (t) => ({ opacity: 1 - t, scale: 0.2 + 1.1 * t }) },
      {
        disc: 'rgba(255,214,90,0.9)',
        width: 0.6 * width,
        pose: (t) => ({ opacity: 1 - passed(t, 0.35, 0.75), scale: 0.3 + 0.8 * t }),
      },
      ...Array.from({ length: 8 }, (_, i) => ({ disc: '#ffdd66', width: 0.28, pose: spark((i * Math.PI) / 4) })),
    ],
  }
}

/** Without a target it flies away, upwards. */
function missile(from: BoardPoint, to: BoardPoint | null): BoardShow {
  const [x, y] = to ? [to.x - from.x, to.y - from.y] : [0, -2.5]
  // The picture's rocket heads for the upper right.
  const turn = (Math.atan2(y, x) * 180) / Math.PI + 45
  const pose = (t: number) => {
    const lift = Math.sin(Math.PI * t)
    return { x: x * t, y: y * t - 1.6 * lift, turn, scale: 0.8 + 0.5 * lift, opacity: to ? 1 : 1 - t }
  }
  const layers = [{ picture: PROP.missile, width: 1.5, pose }]
  return { at: from, shows: [{ ms: 650, ease: inQuad, stays: to !== null, layers }] }
}

const door: Fx = {
  ms: 650,
  ease: inOutQuad,
  layers: [
    { ring: '#b36bff', line: 0.25, width: 2.4, pose: (t) => ({ opacity: 1 - t, scale: 0.3 + 1.2 * t }) },
    {
      picture: PROP.door,
      width: 1.2,
      pose: (t) => ({ opacity: Math.sin(Math.PI * t), turn: 540 * t, scale: 0.4 + 0.9 * t }),
    },
  ],
}

const diceProp: Fx = {
  ms: 900,
  ease: outCubic,
  layers: [
    {
      picture: PROP.dice,
      width: 1.6,
      pose: (t) => ({
        y: -1.8 * t,
        turn: 360 * t,
        scale: t < 0.25 ? 0.3 + 4.4 * t : 1.4 - 0.4 * (t - 0.25),
        opacity: 1 - passed(t, 0.75, 1),
      }),
    },
    {
      text: '+1',
      fontSize: 0.8,
      color: '#ffe066',
      shadow: '#000000',
      width: 1.2,
      height: 1,
      pose: (t) => ({ x: 1, y: -0.5 - 2.4 * t, opacity: t < 0.2 ? 0 : 1 - 0.6 * t }),
    },
  ],
}

function iceFly(from: BoardPoint, to: BoardPoint): BoardShow {
  const pose = (t: number) => ({
    x: (to.x - from.x) * t,
    y: (to.y - from.y) * t,
    turn: 300 * t,
    scale: 1 + 1.4 * t,
    opacity: 1 - passed(t, 0.9, 1),
  })
  return { at: from, shows: [{ ms: 700, ease: inOutCubic, layers: [{ picture: PROP.ice, width: 1.4, pose }] }] }
}

const FRAME_MS = 70

/** All lie upon each other, and one shows at a time: a picture that changes its address flickers. */
const sparkle = SPARKLE.map(
  (picture, i): Fx => ({
    from: i * FRAME_MS,
    ms: FRAME_MS,
    ease: linear,
    stays: i === SPARKLE.length - 1,
    layers: [{ picture, width: 3.4, pose: () => ({}) }],
  }),
)
