/*
 * Plays a server whose answers and live events are held back until a step lets them arrive.
 * `server` is the true count, and each order of steps must end with the bell showing the same. The
 * last test checks answers that hold no usable count.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import * as session from '@/core/session'
import { getUnreadCount } from './notificationsApi'
import { countLive, countNotification, refreshUnreadCount, takeUnreadCount, useUnreadCount } from './unreadCount'

vi.mock('./notificationsApi', () => ({ getUnreadCount: vi.fn() }))

/** Requests and events go different ways from the server to the bell, and overtake each other. */
let server: number
let answers: (() => void)[]
let events: (() => void)[]

/**
 * `splice` empties the list first, so what is queued while these run waits for the next arrival.
 * The timer lets the waiting promises go on before the next step.
 */
const arrive = async (way: (() => void)[]) => {
  for (const come of way.splice(0)) come()
  await new Promise((done) => setTimeout(done))
}
/**
 * The server's count changes at once, the bell only when the event arrives.
 */
const change = (count: number, event: () => void) => {
  server = count
  events.push(event)
}

/**
 * `ask` doesn't await the refresh, which would hang until `answerArrives`. It waits only until the
 * request is out, with the count of that moment.
 */
const steps = {
  ask: async () => {
    refreshUnreadCount()
    await expect.poll(() => answers).toHaveLength(1)
  },
  oneComes: () => change(server + 1, countNotification),
  allAreRead: () => change(0, () => takeUnreadCount(0)),
  eventsArrive: () => arrive(events),
  answerArrives: () => arrive(answers),
}

beforeEach(() => {
  server = 5
  answers = []
  events = []
  vi.spyOn(session, 'isAuthenticated').mockResolvedValue(true)
  vi.mocked(getUnreadCount).mockImplementation(() => {
    const unreadCount = server
    return new Promise((resolve) => answers.push(() => resolve({ unreadCount })))
  })
  // Vitest calls the returned function after each test, which ends the live connection.
  return countLive(() => {
    const count = server
    events.push(() => takeUnreadCount(count))
  })
})

// In the second row the answer is already 6. The late event makes it 7, and the live count asked
// for after the answer brings it back to 6.
test.each<(keyof typeof steps)[]>([
  ['ask', 'oneComes', 'eventsArrive', 'answerArrives'],
  ['oneComes', 'ask', 'answerArrives', 'eventsArrive'],
  ['ask', 'allAreRead', 'answerArrives', 'eventsArrive'],
  ['ask', 'allAreRead', 'eventsArrive', 'oneComes', 'answerArrives'],
])('bell and server agree after: %s, %s, %s, %s', async (...order) => {
  await steps.eventsArrive()
  for (const step of order) await steps[step]()
  await steps.eventsArrive()
  expect(useUnreadCount.getState()).toBe(server)
})

// The count starts as the text '7' and must stay 7. Events are not let through here, so a live
// count can't hide a wrong answer.
test.each([[{}], [{ unreadCount: 'many' }], [null], [new Error('offline')]])('%o leaves the count', async (answer) => {
  takeUnreadCount('7')
  vi.mocked(getUnreadCount).mockImplementation(async () => {
    if (answer instanceof Error) throw answer
    return answer as object
  })
  await refreshUnreadCount()
  expect(useUnreadCount.getState()).toBe(7)
})
