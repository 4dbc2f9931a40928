import { expect, test, vi } from 'vitest'
import { logger } from '../faults/logger'
import type { AppSocket } from './socket'
import { attachEvents, concernsRoom } from './useSocketEvents'

test('removes only its own listeners, makes up for missing payloads, and reports handlers that throw', async () => {
  const report = vi.spyOn(logger, 'error').mockImplementation(() => {})
  const listeners = new Set<(payload?: unknown) => void>()
  const socket = {
    on: (_event: string, listener: () => void) => listeners.add(listener),
    off: (_event: string, listener: () => void) => listeners.delete(listener),
  } as unknown as AppSocket
  const receive = (payload?: unknown) => {
    for (const listener of listeners) listener(payload)
  }

  const heard: unknown[] = []
  attachEvents(socket, { notification_new: (payload) => heard.push(payload) })
  const off = attachEvents(socket, {
    notification_new: () => {
      throw new Error('broken')
    },
  })
  const offLate = attachEvents(socket, { notification_new: () => Promise.reject(new Error('broken later')) })
  receive()
  await new Promise((resolve) => setTimeout(resolve))
  expect(report.mock.calls).toEqual([
    [new Error('broken'), { event: 'notification_new' }],
    [new Error('broken later'), { event: 'notification_new' }],
  ])

  off()
  offLate()
  receive({ type: 'level_up' })
  expect(heard).toEqual([{}, { type: 'level_up' }])
  expect(report).toHaveBeenCalledTimes(2)
})

test.each([
  ['its own room', { roomId: 'r1' }, 'r1', true],
  ['another room', { roomId: 'r2' }, 'r1', false],
  ['no room', {}, 'r1', true],
  ['a whole room that is another one', { room: { _id: 'r2' }, seats: [] }, 'r1', false],
  ['a room while none is open', { roomId: 'r1' }, null, false],
])('an event of %s', (_name, payload, roomId, concerns) => {
  expect(concernsRoom(payload, roomId)).toBe(concerns)
})
