import { expect, test, vi } from 'vitest'

const phone = vi.hoisted(() => ({
  started: [] as ((handle: string) => void)[],
  start: vi.fn(() => new Promise<string>((resolve) => phone.started.push(resolve))),
  stop: vi.fn(async (_handle: string) => {}),
}))
vi.mock('react-native', () => ({
  AppRegistry: { registerHeadlessTask: () => {} },
  NativeModules: { RoomKeepAlive: phone },
}))

const { isRoomKeepAliveActive, startRoomKeepAlive, stopRoomKeepAlive } = await import('./roomKeepAlive.android')

test('a service that starts only after its visit is stopped at once', async () => {
  startRoomKeepAlive()
  const stopped = stopRoomKeepAlive()
  await vi.waitFor(() => expect(phone.started).toHaveLength(1))
  phone.started[0]?.('first')
  await stopped
  expect(phone.stop.mock.calls).toEqual([['first']])
  expect(isRoomKeepAliveActive()).toBe(false)
})

test('a start that fails leaves the next one free to try', async () => {
  phone.start.mockRejectedValueOnce(new Error('not now'))
  await startRoomKeepAlive()
  expect(isRoomKeepAliveActive()).toBe(false)
  phone.start.mockResolvedValueOnce('second')
  await startRoomKeepAlive()
  expect(isRoomKeepAliveActive()).toBe(true)
})
