import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { emitWithAck, flushOfflineQueue } from './emitWithAck'
import type { AppSocket } from './socket'
import { SocketMetrics, socketMetrics } from './socketMetrics'

type Sent = { event: string; data: Record<string, unknown>; ack?: (answer?: unknown) => void }

/** A connection whose server answers with `answer`; undefined: not at all. */
function fakeSocket(answer?: (data: unknown) => unknown) {
  const sent: Sent[] = []
  const socket = {
    connected: true,
    sendBuffer: [] as { data: unknown[] }[],
    emit(event: string, data: Record<string, unknown>, ack?: Sent['ack']) {
      sent.push({ event, data, ack })
      if (answer) ack?.(answer(data))
    },
  }
  return { socket: socket as unknown as AppSocket, sent }
}

const leave = (socket: AppSocket | null, options = {}) =>
  emitWithAck(socket, 'voice:leave_room', { roomId: 'r1' }, options)

beforeEach(() => {
  vi.useFakeTimers()
  socketMetrics.reset()
})
afterEach(() => {
  vi.useRealTimers()
})

test.each([
  ['nothing', undefined, { ok: true }],
  ['a plain value, even false', false, { ok: true, data: false }],
  ['a record', { coins: 5 }, { ok: true, data: { coins: 5 } }],
  ['a finished result', { ok: true, seat: 3 }, { ok: true, seat: 3 }],
  [
    'an error without "ok"',
    { error: 'Full', code: 'ROOM_FULL', x: 1 },
    { ok: false, error: 'Full', code: 'ROOM_FULL' },
  ],
])('the server answers with %s', async (_name, answer, result) => {
  expect(await leave(fakeSocket(() => answer).socket)).toEqual(result)
})

test('without an answer every attempt carries the same request id, and late answers change nothing', async () => {
  const { socket, sent } = fakeSocket()
  const result = leave(socket, { retries: 2, timeoutMs: 1000 })
  const sentAt: [ms: number, count: number][] = [
    [1199, 1],
    [1, 2],
    [1399, 2],
    [1, 3],
  ]
  for (const [ms, count] of sentAt) {
    await vi.advanceTimersByTimeAsync(ms)
    expect(sent).toHaveLength(count)
  }
  sent[0]?.ack?.({ ok: true })
  // The connection broke, so the client keeps the last one for the next connection.
  socket.sendBuffer.push({ data: ['voice:leave_room', sent[2]?.data] } as never)
  await vi.advanceTimersByTimeAsync(1000)

  expect(await result).toEqual({ ok: false, error: 'ack_timeout', code: 'TIMEOUT' })
  expect(socket.sendBuffer).toEqual([])
  expect(new Set(sent.map(({ data }) => data.requestId)).size).toBe(1)
  expect(socketMetrics).toMatchObject({ ackTimeout: 3, emitFailed: 1, emitOk: 0 })
  expect(socketMetrics.latency.size).toBe(0)
})

test.each([
  ['AUTH_REQUIRED', 1],
  ['SEAT_TAKEN', 4],
])('refused with %s: sent %i times', async (code, times) => {
  const { socket, sent } = fakeSocket(() => ({ ok: false, code }))
  const result = leave(socket, { retries: 3 })
  await vi.runAllTimersAsync()
  expect(await result).toEqual({ ok: false, code })
  expect(sent).toHaveLength(times)
})

test('offline it fails at once, or waits: the latest of each key, for at most 10 seconds', async () => {
  const { socket, sent } = fakeSocket()
  expect(await leave(null)).toMatchObject({ ok: false, code: 'NO_SOCKET' })
  expect(await leave({ ...socket, connected: false } as AppSocket)).toMatchObject({ ok: false, code: 'NO_CONNECTION' })

  const keep = (roomId: string, queueKey: string) =>
    emitWithAck(null, 'voice:leave_room', { roomId }, { queueIfOffline: true, queueKey })
  await keep('too old', 'old')
  await vi.advanceTimersByTimeAsync(1)
  expect(await keep('first', 'mic')).toEqual({ ok: true, code: 'QUEUED' })
  await keep('other', 'seat')
  await keep('latest', 'mic')
  await vi.advanceTimersByTimeAsync(10_000)
  await flushOfflineQueue(socket)
  await flushOfflineQueue(socket)

  expect(sent.map(({ data }) => data)).toEqual([
    { roomId: 'latest', requestId: expect.any(String) },
    { roomId: 'other', requestId: expect.any(String) },
  ])
})

test('percentiles of the last 100 answers', () => {
  const metrics = new SocketMetrics()
  metrics.recordLatency('a', 7)
  for (let ms = 1; ms <= 10; ms++) metrics.recordLatency('b', ms)
  for (let ms = 1; ms <= 101; ms++) metrics.recordLatency('c', ms)
  expect(metrics.snapshot().eventLatency).toEqual({
    a: { p50: 7, p95: 7, p99: 7 },
    b: { p50: 6, p95: 10, p99: 10 },
    c: { p50: 52, p95: 97, p99: 101 },
  })
  expect(metrics.latencyPercentiles('d')).toBeNull()
})
