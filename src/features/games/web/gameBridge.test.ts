/*
 * Runs the scripts for game pages as text in a bare vm context and looks at the messages they
 * post. inPage builds that context, with a `window` that points back at its own globals, and
 * collects what is said. The probe polls, so its cases run on fake timers.
 */
import { createContext, runInContext } from 'node:vm'
import { afterEach, expect, test, vi } from 'vitest'
import { askExitState, readyProbe } from './gameBridge'

afterEach(() => vi.useRealTimers())

/** Runs a script in a page that has only what is given here. */
function inPage(script: string, globals: Record<string, unknown>): unknown[] {
  const said: unknown[] = []
  // Timers and Date are picked up at the time of the call, so the fake ones get in if they were
  // set before. With a Date of its own, the context would never see the probe's time limit pass.
  const page: Record<string, unknown> = { setInterval, clearInterval, Date, ...globals }
  page.window = page
  page.ReactNativeWebView = { postMessage: (text: string) => said.push(JSON.parse(text)) }
  createContext(page)
  // The second run shows that the probe's flag on `window` keeps it from speaking twice.
  // askExitState has no such flag and answers both times, so its test reads the first answer.
  for (let loads = 0; loads < 2; loads++) runInContext(script, page)
  return said
}

const splash = { offsetParent: {}, display: 'block' }
const game = (scene: unknown) => ({ director: { getScene: () => scene } })

test.each([
  ['without a splash', ['webgl'], null, undefined, ['GAME_READY']],
  ['with a hidden one', ['webgl2'], { ...splash, display: 'none' }, undefined, ['GAME_READY']],
  ['with a scene behind it', ['webgl'], splash, game({}), ['GAME_READY']],
  ['that still loads', ['webgl'], splash, game(null), []],
  ['that can’t draw', [], null, undefined, ['NO_WEBGL']],
])('a page %s says it once', (_name, contexts: string[], element, cc, types) => {
  vi.useFakeTimers()
  const canvas = { getContext: (kind: string) => contexts.includes(kind) || null }
  const document = { createElement: () => canvas, getElementById: () => element }
  const said = inPage(readyProbe, { document, cc, getComputedStyle: (one: unknown) => one })
  // 200 seconds go past the probe's limit of 180, so the interval has to be gone even where the
  // scene never comes.
  vi.advanceTimersByTime(200_000)
  expect(said).toEqual(types.map((type) => ({ type })))
  expect(vi.getTimerCount()).toBe(0)
})

test.each([
  ['what it knows', () => '{"inGame":true,"running":false}', { inGame: true, running: false }],
  ['nothing, where it can’t say', () => 'null', {}],
  ['nothing, where nobody has built it', undefined, {}],
])('asked whether one may leave, a page answers %s', (_name, exitState, answer) => {
  const said = inPage(askExitState, { __yvExitState: exitState })
  expect(said[0]).toEqual({ type: 'EXIT_STATE', ...answer })
})
