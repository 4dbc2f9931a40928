import { expect, test } from 'vitest'
import type { Ludo106Effect } from '../ludoState'
import { boardFx } from './boardFx'
import { linear } from './eases'
import { fxFrames } from './fx'

const at = { x: 1.5, y: 6.5 }
const showOf = (effect: object, rot = 0) => boardFx({ id: 1, at, ...effect } as Ludo106Effect, rot)

/** How its first layer stands after a share of its time. */
function seen(effect: object, share: number) {
  const [fx] = showOf(effect)?.shows ?? []
  const [layer] = fx?.layers ?? []
  return { ms: fx?.ms, width: layer?.width, ...layer?.pose(fx?.ease(share) ?? 0) }
}

test('the board turns what happens on it, and an unknown kind draws nothing', () => {
  expect(showOf({ kind: 'explosion' }, 1)?.at).toEqual({ x: 8.5, y: 1.5 })
  expect(showOf({ kind: 'volcano' })).toBeNull()
})

const toTheRight = { kind: 'missile', from: at, to: { x: 9.5, y: 6.5 } }

test.each<[string, object, object]>([
  ['a small explosion', seen({ kind: 'explosion', big: false }, 1), { ms: 520, width: 2.2, opacity: 0 }],
  ['a big one', seen({ kind: 'explosion', big: true }, 1), { ms: 650, width: 3.2, opacity: 0 }],
  ['a missile, where it bursts', seen(toTheRight, 1), { x: 8, turn: 45, opacity: 1 }],
  ['one without a target', seen({ kind: 'missile', from: at, to: null }, 1), { x: 0, turn: -45, opacity: 0 }],
  ['a face', seen({ kind: 'emoji', face: 'laugh' }, 0.95), { ms: 2200, scale: 1, opacity: 1 }],
  ['a face at its end', seen({ kind: 'emoji', face: 'laugh' }, 1), { opacity: 0 }],
])('%s', (_name, pose, expected) => expect(pose).toMatchObject(expected))

test('sparks follow each other, and the last ones stay', () => {
  const shows = showOf({ kind: 'sparkle' })?.shows ?? []
  expect(shows.map(({ from }) => from)).toEqual(Array.from({ length: 14 }, (_, i) => 70 * i))
  expect(shows.findIndex(({ stays }) => stays)).toBe(13)
})

test('what grows is drawn as large as it gets, and its way is a share of that', () => {
  const layer = { disc: 'red', width: 2, pose: (t: number) => ({ x: 3 * t, scale: 1 + 2 * t }) }
  const { largest, frames } = fxFrames({ ms: 50, ease: linear, layers: [layer] }, layer)
  expect(largest).toBe(3)
  expect(frames).toMatchObject({
    '0%': { transform: [{ translateX: '0%' }, {}, {}, { scale: 0.333 }] },
    '50%': { transform: [{ translateX: '25%' }, {}, {}, { scale: 0.667 }] },
    '100%': { transform: [{ translateX: '50%' }, {}, {}, { scale: 1 }] },
  })
})
