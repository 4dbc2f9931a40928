import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents, banEvents } from '@/core/buses'
import { CLOSING_MS, closeNotice, useAlertStore } from '@/ui/sheets/alertStore'
import { watchBans } from './banNotices'

const app = { exitRoom: vi.fn(), resetTo: vi.fn() }
const pass = (ms = CLOSING_MS + 1) => vi.advanceTimersByTimeAsync(ms)
const routes = () => app.resetTo.mock.calls.flat()
let off = () => {}

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  off = watchBans(app)
})
afterEach(async () => {
  closeNotice()
  await pass()
  off()
  vi.useRealTimers()
})

const ban = async (type: 'DEVICE_BANNED' | 'ACCOUNT_BANNED', message = 'Spam') => {
  banEvents.emit('BAN_DETECTED', { type, message })
  await pass(0)
}
const replace = async () => {
  banEvents.emit('BAN_DETECTED', { type: 'SESSION_REPLACED', message: '' })
  await pass(0)
}

test.each<[string, () => unknown]>([
  ['"OK"', () => closeNotice(useAlertStore.getState().notice.buttons[0]?.onPress)],
  ['the back action', () => closeNotice()],
])('a banned person leaves the room at once, and the pages with %s', async (_name, end) => {
  await ban('DEVICE_BANNED')
  expect(app.exitRoom).toHaveBeenCalledTimes(1)
  expect(routes()).toEqual([])
  end()
  await pass()
  expect(routes()).toEqual(['DeviceBanned'])
})

test('a further ban only renews the notice', async () => {
  await ban('ACCOUNT_BANNED')
  await ban('DEVICE_BANNED')
  await pass()
  expect(routes()).toEqual([])
  closeNotice()
  await pass()
  expect(routes()).toEqual(['DeviceBanned'])
})

test('a ban is told once, whatever calls are refused meanwhile', async () => {
  const shown = () => useAlertStore.getState().notice.message
  await ban('ACCOUNT_BANNED', 'Fraud')
  const { notice } = useAlertStore.getState()
  await ban('ACCOUNT_BANNED', 'Contact support')
  await pass()
  expect(useAlertStore.getState()).toMatchObject({ phase: 'open', notice: { message: 'Fraud' } })
  expect(useAlertStore.getState().notice).toBe(notice)
  closeNotice()
  await pass()
  await ban('ACCOUNT_BANNED', 'SPAM')
  expect(shown()).toBe('SPAM')
})

test('a replaced session is told once in 15 seconds, but again after a new sign-in', async () => {
  await replace()
  await pass(10_000)
  await replace()
  expect(routes()).toEqual(['Login'])
  await pass(6_000)
  await replace()
  expect(routes()).toEqual(['Login', 'Login'])
  authEvents.emit('AUTH_LOGIN')
  await replace()
  expect(routes()).toEqual(['Login', 'Login', 'Login'])
})
