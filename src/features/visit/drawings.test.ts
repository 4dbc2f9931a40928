import { AppState } from 'react-native'
import { beforeEach, expect, test, vi } from 'vitest'

const listen = vi.spyOn(AppState, 'addEventListener')
const { byItself, drawings } = await import('./drawings')
const comeBack = listen.mock.calls[0]?.[1] as (state: string) => void

const FRAME_MS = 16
let drawn: number[] = []

vi.useFakeTimers()
vi.stubGlobal('requestAnimationFrame', (run: () => void) => setTimeout(run, FRAME_MS))
drawings.follow(() => drawn.push(Date.now()))
beforeEach(() => {
  vi.advanceTimersByTime(2000)
  drawn = []
})

const comesByItself = byItself(drawings.ask)

/** So many events a second, evenly. */
function change(perSecond: number, seconds: number, also = (_ms: number) => {}): void {
  for (let ms = 0; ms < 1000 * seconds; ms += 10) {
    also(ms)
    if (ms % (1000 / perSecond) === 0) comesByItself()
    vi.advanceTimersByTime(10)
  }
}

test('a busy room rests, but who sits where and what people do themselves shows within a few frames', () => {
  change(50, 2)
  drawn = []
  change(50, 2)
  expect(drawn.length).toBeLessThan(15)

  const waits: number[] = []
  change(50, 2, (ms) => {
    if (ms % 250 !== 0) return
    const asked = Date.now()
    if (ms % 500) comesByItself('short')
    else drawings.ask()
    drawn = []
    vi.advanceTimersByTime(3 * FRAME_MS)
    waits.push(drawn.findIndex((at) => at >= asked))
  })
  expect(waits).toEqual(Array(8).fill(0))
})

test('a calm room shows each change with the next frame, and one that stands still draws nothing', () => {
  change(10, 2)
  expect(drawn).toHaveLength(20)
  vi.advanceTimersByTime(5000)
  expect(drawn).toHaveLength(20)
})

test('a phone in the pocket draws nothing, and all of it once on the way back', () => {
  const state = vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('background')
  change(10, 2)
  expect(drawn).toEqual([])
  state.mockReturnValue('active')
  comeBack('active')
  vi.advanceTimersByTime(2000)
  expect(drawn).toHaveLength(1)
})
