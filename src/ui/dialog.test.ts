import { ApiError } from '@protocol/apiError'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { CLOSING_MS, closeNotice, dismissAlert, showAlert, useAlertStore } from './alertStore'
import { dialog } from './dialog'

const pass = (ms = CLOSING_MS) => vi.advanceTimersByTimeAsync(ms)
const press = (index: number) => closeNotice(useAlertStore.getState().notice.buttons[index]?.onPress)
const shown = () => {
  const { phase, notice } = useAlertStore.getState()
  return phase === 'hidden' ? null : notice.title
}

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(async () => {
  closeNotice()
  await pass()
  vi.useRealTimers()
})

test.each<[string, () => unknown, boolean]>([
  ['"yes"', () => press(1), true],
  ['"no"', () => press(0), false],
  ['the back action', () => closeNotice(), false],
  ['a dismissal', () => dismissAlert(), false],
  ['another notice in its place', () => showAlert({ title: 'News' }), false],
])('%s answers a question', async (_name, end, expected) => {
  const answer = dialog.ask({ title: 'Leave?' })
  await pass(0)
  end()
  await pass()
  // A promise that never settles would let the test time out.
  expect(await answer).toBe(expected)
})

test('an action runs once, after the notice has gone', async () => {
  const seen = vi.fn(() => shown())
  showAlert({ title: 'Saved', onClose: seen })
  await pass(0)
  press(0)
  press(0)
  await pass(CLOSING_MS - 1)
  expect(seen).not.toHaveBeenCalled()
  await pass(1)
  expect(seen.mock.results).toEqual([{ type: 'return', value: null }])
})

test.each<[string, () => unknown]>([
  ['the back action', () => closeNotice()],
  ['a dismissal', () => dismissAlert()],
  ['another notice', () => showAlert({ title: 'News' })],
])('%s runs no action of an alert', async (_name, end) => {
  const action = vi.fn()
  showAlert({ title: 'Saved', onClose: action })
  await pass(0)
  end()
  await pass()
  closeNotice()
  await pass()
  expect(action).not.toHaveBeenCalled()
})

test('a notice that is asked for while another one fades stays, and the pressed action still runs once', async () => {
  const action = vi.fn()
  showAlert({ title: 'First', onClose: action })
  await pass(0)
  press(0)
  await pass(CLOSING_MS / 2)
  showAlert({ title: 'Second' })
  await pass()
  expect(shown()).toBe('Second')
  expect(action).toHaveBeenCalledTimes(1)
})

const refused = (error: string, message = '') => new ApiError('refused', message, { error })

test.each<[string, unknown, string | null]>([
  ['our own sentence for the code', refused('ROOM_FULL', 'room is full'), 'No seat left'],
  ['else what the server says', refused('ROOM_GONE', 'This room was closed'), 'This room was closed'],
  ['else the fallback', refused('ROOM_GONE'), 'Could not enter'],
  ['never the words of a fault in the app', new TypeError('x is undefined'), 'Could not enter'],
  ['a code that is the name of a built-in method is no sentence', refused('toString'), 'Could not enter'],
  ['nothing when the caller gave up', new ApiError('cancelled', 'canceled'), null],
  ['nothing when the session has ended', new ApiError('abandoned', ''), null],
])('a failure shows %s', async (_name, error, expected) => {
  dialog.fail(error, { title: 'Rooms', texts: { ROOM_FULL: 'No seat left' }, fallback: 'Could not enter' })
  await pass(0)
  expect(shown() && useAlertStore.getState().notice.message).toBe(expected)
})

test('a question on a sheet ends with the session', async () => {
  const choice = dialog.choose({ title: 'Language', options: [{ key: 'tr', label: 'Türkçe' }] })
  authEvents.emit('AUTH_LOGOUT')
  expect(await choice).toBeNull()
})
