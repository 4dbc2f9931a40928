import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from './buses'
import { begin, showInTurn, takeTurn } from './busy'

const keyboard = vi.hoisted(() => ({ isOpen: false, hide: () => {} }))
vi.mock('@/platform/screen/isTyping', () => ({
  isTyping: () => keyboard.isOpen,
  onTypingEnd: (run: () => void) => {
    keyboard.hide = run
  },
}))

const start = Date.now()
beforeEach(() => void vi.useFakeTimers({ now: start }))
afterEach(() => void vi.useRealTimers())

type Step =
  | [second: number, what: 'type' | 'stop typing' | 'sign out']
  | [second: number, activity: Parameters<typeof begin>[0], untilSecond: number]
  | [second: number, popup: 'ask', name: string, shownForSeconds: number]

const at = (second: number, run: () => void) => setTimeout(run, second * 1000)

function play(step: Step, seen: string[]): void {
  const [second, what, until, shownFor = 0] = step
  at(second, () => {
    if (what === 'ask') {
      const end = takeTurn(() => {
        seen.push(`${until} ${Math.floor((Date.now() - start) / 1000)}`)
        at(shownFor, end)
      })
    } else if (what === 'type') keyboard.isOpen = true
    else if (what === 'stop typing') {
      keyboard.isOpen = false
      keyboard.hide()
    } else if (what === 'sign out') authEvents.emit('AUTH_LOGOUT')
    else at(Number(until) - second, begin(what))
  })
}

test.each<[string, Step[], seen: string[]]>([
  ['nobody is busy', [[1, 'ask', 'card', 5]], ['card 1']],
  [
    'two come at once: one after the other',
    [
      [1, 'ask', 'card', 5],
      [2, 'ask', 'request', 1],
    ],
    ['card 1', 'request 6'],
  ],
  [
    'a game, and then a payment in it',
    [
      [0, 'game', 20],
      [1, 'ask', 'call', 1],
      [10, 'payment', 30],
    ],
    ['call 30'],
  ],
  [
    'a press that ends one thing and begins the next',
    [
      [0, 'sheet', 10],
      [1, 'ask', 'card', 1],
      [10.1, 'notice', 20],
    ],
    ['card 20'],
  ],
  [
    'somebody writes, and a film begins before they have sent it',
    [
      [0, 'type'],
      [1, 'ask', 'reward', 1],
      [30, 'film', 38],
      [31, 'stop typing'],
    ],
    ['reward 38'],
  ],
  [
    'films without end are waited for once, and so is the next popup',
    [
      [0, 'film', 25],
      [1, 'ask', 'reward', 1],
      [20, 'film', 60],
      [2, 'ask', 'level', 1],
    ],
    ['reward 16', 'level 32'],
  ],
  [
    'the session ends: nobody sees what was meant for the person before',
    [
      [0, 'sheet', 10],
      [1, 'ask', 'request', 1],
      [5, 'sign out'],
      [6, 'ask', 'card', 1],
    ],
    ['card 10'],
  ],
])('%s', async (_name, steps, expected) => {
  const seen: string[] = []
  for (const step of steps) play(step, seen)
  await vi.advanceTimersByTimeAsync(90_000)
  expect(seen).toEqual(expected)
})

test('whoever gives up their place is never shown', async () => {
  const end = begin('game')
  const show = vi.fn()
  takeTurn(show)()
  end()
  await vi.advanceTimersByTimeAsync(1000)
  expect(show).not.toHaveBeenCalled()
})

test('somebody asks, takes it back and asks again: told once, and anew after it was read', async () => {
  let read = () => {}
  const show = vi.fn(
    () =>
      new Promise<void>((resolve) => {
        read = resolve
      }),
  )
  const ask = async () => {
    for (let i = 0; i < 3; i++) showInTurn('Deniz asks', show)
    await vi.advanceTimersByTimeAsync(1000)
    read()
    await vi.advanceTimersByTimeAsync(1000)
  }
  await ask()
  expect(show).toHaveBeenCalledTimes(1)
  await ask()
  expect(show).toHaveBeenCalledTimes(2)
})
