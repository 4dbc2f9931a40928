import type { SupportMessage } from '@protocol/support'
import { expect, test, vi } from 'vitest'
import { createSupportThread, type SupportCalls } from './supportThread'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const line = (n: number, more: Partial<SupportMessage> = {}): SupportMessage => ({
  ...{ _id: String(n), session: 'a', from: 'staff', type: 'text', text: `line ${n}` },
  createdAt: new Date(Date.UTC(2026, 0, 1, 12, 0, n)).toISOString(),
  ...more,
})
/** As the server lists them: the newest first. */
const page = (from: number, to: number) => ({
  messages: Array.from({ length: to - from + 1 }, (_, i) => line(to - i)),
  hasMore: from > 1,
})

type Calls = Partial<SupportCalls<ReturnType<typeof page>>>

function open(calls: Calls) {
  const load = vi.fn(async () => page(1, 1))
  const thread = createSupportThread({ own: 'user', load, older: load, markRead: async () => {}, ...calls })
  thread.open()
  const ids = () => thread.state.get().thread.messages.map(({ _id }) => _id)
  const states = () => thread.state.get().thread.messages.map(({ content, status }) => `${content ?? ''} ${status}`)
  return { thread, ids, states }
}

test('a load completes the list, and takes its place when a gap would stay between them', async () => {
  const pages = [page(4, 6), page(5, 8), page(20, 22)]
  const older = vi.fn(async () => page(1, 3))
  const { thread, ids } = open({ load: async () => pages.shift() ?? page(20, 22), older })
  await thread.catchUp()
  await thread.catchUp()
  await thread.loadOlder()
  expect(ids().join()).toBe('1,2,3,4,5,6,7,8')

  // One that comes before the answer doesn't close the gap.
  const loading = thread.catchUp()
  thread.take([line(22)])
  await loading
  expect(ids().join()).toBe('20,21,22')
})

test('an older page of the list before doesn’t come into the new one', async () => {
  let answer = (_page: ReturnType<typeof page>) => {}
  const pages = [page(4, 6), page(20, 22)]
  const older = () => new Promise<ReturnType<typeof page>>((resolve) => (answer = resolve))
  const { thread, ids } = open({ load: async () => pages.shift() ?? page(1, 1), older })
  await thread.catchUp()
  const loading = thread.loadOlder()
  await thread.catchUp()
  answer(page(1, 3))
  await loading
  expect(ids().join()).toBe('20,21,22')
})

test('all that changes during a load is one more load', async () => {
  const load = vi.fn(async () => page(1, 1))
  const { thread } = open({ load })
  const first = thread.catchUp()
  await Promise.resolve()
  await Promise.all([first, thread.catchUp(), thread.catchUp(), thread.catchUp()])
  expect(load).toHaveBeenCalledTimes(2)
})

test('a text that failed is sent again by its first name, and stands there once', async () => {
  const names: string[] = []
  const failures: unknown[] = []
  const { thread, states } = open({
    async send({ text, tempId }) {
      names.push(tempId)
      if (names.length === 1) throw new Error('lost')
      const stored = line(1, { from: 'user', text, tempId })
      // The live connection is often faster than the answer.
      thread.take([stored])
      return [stored, line(2, { type: 'system', text: '', code: 'queued', tempId })]
    },
    sendFailed: (error) => failures.push(error),
  })
  await thread.sendText('Help!')
  expect([...states(), failures.length]).toEqual(['Help! failed', 1])

  const [failed] = thread.state.get().thread.messages
  if (failed) await thread.retry(failed)
  expect(states()).toEqual(['Help! sent', ' sent'])
  expect(new Set(names).size).toBe(1)
})

test('of two pages that show it, the first to close leaves the other its lines', async () => {
  const { thread, ids } = open({})
  const close = thread.open()
  await thread.catchUp()
  close()
  thread.take([line(2)])
  expect(ids().join()).toBe('1,2')
})

test('lines of an ended chat leave, and late ones stay out', async () => {
  const { thread, ids } = open({})
  await thread.catchUp()
  thread.endChat('a')
  thread.take([line(2), line(3, { session: 'b' }), { _id: '4', session: 'b' }, { text: 'nameless' }, null])
  expect(ids().join()).toBe('3,4')
})
