import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AppSocket } from '@/core/connection/socket'
import { visit } from '../visit'
import { askOnce } from './askOnce'
import { followSocket } from './roomSocket'

type Reply = 'lost' | 'broken' | object

/** Plays the server: a reply for each try. "broken": the line goes, and the room has us back a second later. */
function connect(replies: Reply[]) {
  const sent: { at: number; requestId: string }[] = []
  const listeners = new Set<() => void>()
  const socket = {
    connected: true,
    on: (_event: string, listener: () => void) => listeners.add(listener),
    off: (_event: string, listener: () => void) => listeners.delete(listener),
    timeout: (ms: number) => ({
      emitWithAck(_event: string, { requestId }: { requestId: string }) {
        sent.push({ at: Date.now(), requestId })
        const reply = replies.shift() ?? 'lost'
        if (typeof reply === 'object') return Promise.resolve(reply)
        if (reply === 'broken') {
          socket.connected = false
          setTimeout(() => {
            socket.connected = true
            for (const listener of listeners) listener()
          }, 1000)
          return Promise.reject(new Error('socket has been disconnected'))
        }
        return new Promise((_, reject) => setTimeout(() => reject(new Error('timeout')), ms))
      },
    }),
  }
  followSocket(socket as unknown as AppSocket)
  return { socket, sent }
}

beforeEach(() => {
  vi.useFakeTimers({ now: 0, toFake: ['setTimeout', 'clearTimeout', 'Date', 'performance'] })
  visit.begin()
})
afterEach(() => {
  vi.useRealTimers()
})

const ask = () => askOnce('pouch:grab', { pouchId: 'a' }).catch(({ kind }) => kind)

test.each<[string, Reply[], tries: number[], outcome: unknown]>([
  ['a late answer counts', ['lost', 'lost', { ok: true }], [0, 5000, 10_000], { ok: true }],
  ['three tries, then nobody knows', [], [0, 5000, 10_000], 'timeout'],
  ['a broken line: as soon as the room has us back', ['broken', { ok: false }], [0, 1000], { ok: false }],
])('%s', async (_name, replies, tries, outcome) => {
  const { sent } = connect(replies)
  const answer = ask()
  await vi.runAllTimersAsync()
  expect(await answer).toEqual(outcome)
  expect(sent.map(({ at }) => at)).toEqual(tries)
  expect(new Set(sent.map(({ requestId }) => requestId)).size).toBe(1)
})

test('nothing leaves without a line, nor after the room', async () => {
  const { socket, sent } = connect([])
  socket.connected = false
  expect(await ask()).toBe('network')
  socket.connected = true
  const answer = ask()
  visit.end()
  await vi.runAllTimersAsync()
  expect([await answer, sent.length]).toEqual(['timeout', 1])
})
