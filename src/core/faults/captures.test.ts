import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { screenCapture } from '@/platform/screenCapture'
import type { Capture } from '@/platform/screenCapture.types'
import { clearCaptureContext, initScreenCaptureReporting, setCaptureContext } from './captures'

const sent = vi.hoisted(() => vi.fn())
vi.mock('../calls/call', () => ({ call: async (_route: string, _params: object, body: object) => sent(body) }))

vi.useFakeTimers({ now: 0 })
afterAll(() => vi.useRealTimers())

const listeners: ((capture: Capture) => void)[] = []
vi.spyOn(screenCapture, 'subscribe').mockImplementation((listener) => {
  listeners.push(listener)
  return () => {}
})
initScreenCaptureReporting()
initScreenCaptureReporting()

const notice = (capture: Capture) => {
  for (const listener of listeners) listener(capture)
}

beforeEach(() => {
  vi.advanceTimersByTime(10_000)
  sent.mockReset()
})

test.each<[string, [seconds: number, Capture][], string[]]>([
  [
    'five seconds apart, one report',
    [
      [0, { type: 'screenshot' }],
      [5, { type: 'screenshot' }],
    ],
    ['screenshot taken'],
  ],
  [
    'ten seconds apart, two',
    [
      [0, { type: 'screenshot' }],
      [10, { type: 'screenshot' }],
    ],
    ['screenshot taken', 'screenshot taken'],
  ],
  [
    'each kind on its own',
    [
      [0, { type: 'screenshot' }],
      [1, { type: 'recording' }],
      [1, { type: 'recording', state: 'stop' }],
    ],
    ['screenshot taken', 'recording start', 'recording stop'],
  ],
  ['a capture of no type is none', [[0, {}]], []],
])('%s', (_name, captures, reports) => {
  let last = 0
  for (const [at, capture] of captures) {
    vi.advanceTimersByTime((at - last) * 1000)
    last = at
    notice(capture)
  }
  expect(sent.mock.calls.map(([{ type, state }]) => `${type} ${state}`)).toEqual(reports)
})

test('a failed report holds back repeats, too, and says where the user was', () => {
  sent.mockRejectedValue(new Error('offline'))
  setCaptureContext({ context: 'LiveRoom', roomId: 'r1' })
  notice({ type: 'screenshot' })
  notice({ type: 'screenshot' })
  clearCaptureContext()
  notice({ type: 'recording' })
  expect(sent.mock.calls).toMatchObject([
    [{ context: 'LiveRoom', roomId: 'r1', roomName: '', targetPlayerId: '' }],
    [{ context: '', roomId: '' }],
  ])
})
