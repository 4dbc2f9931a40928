import { ApiError } from '@protocol/apiError'
import { createElement } from 'react'
import { act, create } from 'react-test-renderer'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { clearSession } from '@/core/session'
import { unasked } from '@/core/unasked'
import { kv } from '@/platform/storage/kv'
import { CLOSING_MS, closeNotice, dismissAlert, showAlert, useAlertStore } from './alertStore'
import { dialog } from './dialog'
import { useFailureNotice } from './useFailureNotice'

/** By default until the notice has gone and the next one is there. */
const pass = (ms = CLOSING_MS + 1) => vi.advanceTimersByTimeAsync(ms)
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

/** Closes them one by one. */
async function readAll(): Promise<(string | null)[]> {
  await pass(0)
  const titles = []
  while (shown()) {
    titles.push(shown())
    closeNotice()
    await pass()
  }
  return titles
}

test('notices wait for each other: first what somebody asked for, then what follows from it, then news', async () => {
  const request = (title: string) => dialog.ask({ title, isNews: true })
  dialog.ask({ title: 'Close room?' }).then(() => dialog.tell({ title: 'Room closed' }))
  request('Can wants to speak')
  request('Leyla wants to speak')
  dialog.tell({ title: 'Saved' })
  expect(await readAll()).toEqual(['Close room?', 'Saved', 'Room closed', 'Can wants to speak', 'Leyla wants to speak'])
})

test('calls that fail alike are told once, and all of them go on afterwards', async () => {
  const ended = Promise.all([1, 2, 3].map(() => dialog.tell({ title: 'No connection' })))
  expect(await readAll()).toEqual(['No connection'])
  await ended

  // Who says it again while the first one fades out means something new.
  dialog.tell({ title: 'No connection' })
  await pass(0)
  closeNotice()
  dialog.tell({ title: 'No connection' })
  await pass()
  expect(await readAll()).toEqual(['No connection'])
})

test('a question ends with the visit it belongs to, open or not', async () => {
  const visit = new AbortController()
  const answers = ['Can?', 'Leyla?'].map((title) => dialog.decide({ title, until: visit.signal }))
  await pass(0)
  visit.abort()
  await pass()
  expect(shown()).toBeNull()
  expect(await Promise.all([...answers, dialog.decide({ title: 'Nehir?', until: visit.signal })])).toEqual([
    null,
    null,
    null,
  ])
})

function List({ error }: { error: unknown }) {
  useFailureNotice({ error, isFetching: false }, {})
  return null
}

const unheard = new ApiError('network', '')
unasked(Promise.reject(unheard))

test.each([
  ['has healed', null, ['Bought']],
  ['has failed again', new ApiError('network', ''), ['Bought', 'Error']],
  ['has failed again without being asked for', unheard, ['Bought', 'Error']],
])('the failure of a list that %s by its turn', async (_name, error, told) => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true)
  let page!: ReturnType<typeof create>
  dialog.tell({ title: 'Bought' })
  act(() => {
    page = create(createElement(List, { error: new ApiError('network', '') }))
  })
  act(() => page.update(createElement(List, { error })))
  expect(await readAll()).toEqual(told)
  act(() => page.unmount())
})

test('nobody is asked what the person before was asked, but why their session ended stays', async () => {
  vi.spyOn(kv, 'remove').mockResolvedValue()
  dialog.ask({ title: 'Can wants to speak' })
  dialog.ask({ title: 'Buy?' })
  await pass(0)
  const end = clearSession()
  dialog.tell({ title: 'Signed in elsewhere' })
  await end
  await pass()
  expect(await readAll()).toEqual(['Signed in elsewhere'])
})

const refused = (error: string, message = '') => new ApiError('refused', message, { error })

test.each<[string, unknown, string | null]>([
  ['our own sentence for the code', refused('ROOM_FULL', 'room is full'), 'No seat left'],
  ['else what the server says', refused('ROOM_GONE', 'This room was closed'), 'This room was closed'],
  ['the meaning of a code', refused('PERMISSION_DENIED'), 'You may not do this.'],
  [
    'the meaning of a code in place of a message',
    refused('X', 'ack_timeout'),
    'No answer came. It may be done all the same: look before you try again.',
  ],
  ['never an unknown code', refused('X', 'EVENT_HANDLER_17'), 'Could not enter'],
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

test.each<[string, ApiError, string]>([
  ['of every refusal', refused('X', 'Try later'), 'Not followed'],
  ['but not without an answer', new ApiError('network', ''), 'Network error. Check your connection and try again.'],
])('what wasn’t done is said %s', async (_name, error, expected) => {
  dialog.fail(error, { refused: 'Not followed', withCode: false })
  await pass(0)
  expect(shown() && useAlertStore.getState().notice.message).toBe(expected)
})

test('a question on a sheet ends with the session', async () => {
  const choice = dialog.choose({ title: 'Language', options: [{ key: 'tr', label: 'Türkçe' }] })
  authEvents.emit('AUTH_LOGOUT')
  expect(await choice).toBeNull()
})
