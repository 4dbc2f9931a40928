import { beforeEach, expect, test, vi } from 'vitest'

const phone = vi.hoisted(() => ({
  state: 'active',
  comeBack: () => {},
  mayRecord: true,
  display: vi.fn(async (_notice: { android: { foregroundServiceTypes: number[] } }) => {}),
  stop: vi.fn(async () => {}),
}))
vi.mock('react-native', () => ({
  AppState: {
    get currentState() {
      return phone.state
    },
    addEventListener: (_event: string, listener: (state: string) => void) => {
      phone.comeBack = () => listener('active')
    },
  },
  PermissionsAndroid: { check: async () => phone.mayRecord },
}))
vi.mock('react-native-notify-kit', async () => ({
  ...(await vi.importActual<object>('react-native-notify-kit/dist/types/NotificationAndroid')),
  EventType: {},
  default: {
    registerForegroundService: () => {},
    createChannel: async () => {},
    requestPermission: async () => {},
    displayNotification: phone.display,
    stopForegroundService: phone.stop,
  },
}))

const { isRoomKeepAliveActive, startRoomKeepAlive, stopRoomKeepAlive } = await import('./roomKeepAlive.android')

const notice = { roomName: 'Evening', leave: 'Leave', kind: 'Rooms', isSeated: false }
const lastTypes = () => phone.display.mock.lastCall?.[0].android.foregroundServiceTypes

beforeEach(async () => {
  Object.assign(phone, { state: 'active', mayRecord: true })
  await stopRoomKeepAlive()
  phone.display.mockClear()
  phone.stop.mockClear()
})

test('a service that starts only after its visit is stopped at once', async () => {
  let start = () => {}
  phone.display.mockReturnValueOnce(new Promise((resolve) => (start = resolve)))
  startRoomKeepAlive(notice)
  await expect.poll(() => phone.display).toHaveBeenCalled()
  const stopped = stopRoomKeepAlive()
  start()
  await stopped
  expect(phone.stop).toHaveBeenCalledTimes(1)
  expect(isRoomKeepAliveActive()).toBe(false)
})

test('a start that fails leaves the next one free to try', async () => {
  phone.display.mockRejectedValueOnce(new Error('not now'))
  await startRoomKeepAlive(notice)
  expect(isRoomKeepAliveActive()).toBe(false)
  await startRoomKeepAlive(notice)
  expect(isRoomKeepAliveActive()).toBe(true)
})

const PLAYBACK = 2
const MICROPHONE = 128

test.each([
  ['somebody listens', false, true, [PLAYBACK]],
  ['somebody sits, and may speak', true, true, [PLAYBACK, MICROPHONE]],
  // Android would end the app.
  ['somebody sits without a microphone', true, false, [PLAYBACK]],
])('%s', async (_name, isSeated, mayRecord, types) => {
  phone.mayRecord = mayRecord
  await startRoomKeepAlive({ ...notice, isSeated })
  expect(lastTypes()).toEqual(types)
})

test('what Android refuses in the background waits for the way back', async () => {
  await startRoomKeepAlive(notice)
  phone.state = 'background'
  await startRoomKeepAlive({ ...notice, isSeated: true })
  expect(lastTypes()).toEqual([PLAYBACK])
  phone.state = 'active'
  phone.comeBack()
  await expect.poll(() => lastTypes()).toEqual([PLAYBACK, MICROPHONE])
})
