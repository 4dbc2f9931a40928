import { NodeWebSocket } from 'socket.io-client'
import { expect, test, vi } from 'vitest'
import { openSocket } from './openSocket'

const HANDSHAKE = '0{"sid":"1","upgrades":[],"pingInterval":25000,"pingTimeout":20000,"maxPayload":1000000}'

test('a service that accepts each connection and drops it at once is asked less and less often', async () => {
  vi.useFakeTimers()
  // Pauses without chance.
  vi.spyOn(Math, 'random').mockReturnValue(0)
  const stands = [100, 100, 100, 100, 100, 5000, 100, 100]
  const pauses: number[] = []
  let droppedAt = Date.now()
  vi.spyOn(NodeWebSocket.prototype, 'createSocket').mockImplementation(() => {
    pauses.push(Date.now() - droppedAt)
    const line = { onmessage(_event: object) {}, onclose(_event: object) {}, send() {}, close() {} }
    setTimeout(() => line.onmessage({ data: HANDSHAKE }))
    setTimeout(() => {
      droppedAt = Date.now()
      line.onclose({})
    }, stands.shift())
    return line
  })

  const socket = openSocket('token', async () => 'token')
  await vi.advanceTimersByTimeAsync(51_000)
  // What the app itself ends is no drop, and all begins anew.
  socket.disconnect().connect()
  await vi.advanceTimersByTimeAsync(2500)
  socket.disconnect()
  vi.useRealTimers()
  expect(pauses).toEqual([0, 2000, 4000, 8000, 15_000, 15_000, 1000, 400, 2000])
})
