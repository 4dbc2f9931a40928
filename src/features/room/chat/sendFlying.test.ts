import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { AppSocket } from '@/core/connection/socket'
import { chatTextStore } from '@/features/visit/chat/roomChat'
import { followSocket } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { dialog } from '@/ui/sheets/dialog'
import { toggleFlying } from './flying'
import { handleSendMessage } from './sendChat'

const { balances, server, stored } = vi.hoisted(() => ({
  stored: {},
  balances: [] as unknown[],
  server: { terms: {} as object, answer: async (): Promise<unknown> => ({ ok: true }) },
}))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/platform/storage/kv', () => ({
  kv: {
    get: async (key: string) => (key === 'user' ? '{"_id":"ayse"}' : null),
    set: async (pairs: object) => Object.assign(stored, pairs),
  },
}))
vi.mock('@/core/calls/call', () => ({ call: async () => server.terms }))
vi.mock('@/features/wallet/wallet', () => ({
  expectBalance: () => (balance: number) => balances.push(balance),
  refreshWallet: () => balances.push('read'),
}))

let sent: string[] = []
const socket = {
  connected: true,
  emit: () => {},
  timeout: () => ({
    emitWithAck: (_event: string, data: { message: string }) => {
      sent.push(data.message)
      return server.answer()
    },
  }),
}

const write = (text: string) => {
  chatTextStore.set(text)
  handleSendMessage(true)
}
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(async () => {
  sent = []
  balances.length = 0
  Object.assign(server, {
    terms: { enabled: true, quota: 3, coinPrice: 50, packs: null },
    answer: async () => ({ ok: true }),
  })
  visit.begin()
  socket.connected = true
  followSocket(socket as unknown as AppSocket)
  useRoomVisit.setState({ activeRoomId: 'room' })
  await toggleFlying()
})
afterEach(() => {
  visit.end()
  vi.restoreAllMocks()
})

test.each<[string, answer: unknown, notice: string | undefined, field: string, isOn?: boolean]>([
  ['sent', { ok: true, quota: 2 }, undefined, ''],
  ['an empty answer', undefined, "Couldn't send the flying message, try again.", 'Merhaba'],
  ['too few coins', { error: 'INSUFFICIENT_BALANCE' }, 'Not enough coins. A flying message costs 50 coins.', 'Merhaba'],
  [
    'too fast',
    { error: 'COOLDOWN', retryAfter: 7 },
    'Please wait 7 s before sending another flying message.',
    'Merhaba',
  ],
  [
    'too fast, without a time',
    { error: 'COOLDOWN' },
    'Please wait 10 s before sending another flying message.',
    'Merhaba',
  ],
  ['too long', { error: 'TOO_LONG' }, 'A flying message can be at most 60 characters.', 'Merhaba'],
  ['switched off', { error: 'FLYING_OFF' }, 'Flying messages are not available right now.', 'Merhaba', false],
  ['locked', { error: 'CHAT_LOCKED' }, 'Only host, admins, and speakers can send messages', 'Merhaba'],
  ['against the rules', { error: 'MODERATION' }, undefined, 'Merhaba'],
])('%s: what people read, and what stands in the field', async (_name, answer, notice, field, isOn = true) => {
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  server.answer = async () => answer
  write('Merhaba')
  await settled()
  expect(tell.mock.calls.map(([{ message }]) => message)).toEqual(notice ? [notice] : [])
  expect([chatTextStore.get(), useRoom.getState().flying.isOn]).toEqual([field, isOn])
})

test('nobody pays without having agreed, and they agree once', async () => {
  const ask = vi.spyOn(dialog, 'ask').mockResolvedValue(false)
  server.terms = { enabled: true, quota: 'none', coinPrice: 50 }
  await toggleFlying()
  await toggleFlying()

  write('Bir')
  await settled()
  expect([sent, chatTextStore.get()]).toEqual([[], 'Bir'])

  ask.mockImplementation(async () => {
    // The line breaks while the question stands there.
    socket.connected = false
    return true
  })
  vi.spyOn(dialog, 'tell').mockResolvedValue()
  write('Bir')
  await settled()
  expect([sent, chatTextStore.get()]).toEqual([[], 'Bir'])

  socket.connected = true
  server.answer = async () => ({ ok: true, balance: 950 })
  write('Bir')
  await settled()
  expect([sent, chatTextStore.get(), balances]).toEqual([['Bir'], '', [950]])
  expect(ask).toHaveBeenCalledTimes(2)
  expect(stored).toEqual({ 'yv.flyingMsg.coinConfirmed': '["ayse"]' })
})

test('while one is on its way no second one leaves; its answer finds the person in the next room', async () => {
  let answer = (_: unknown) => {}
  server.answer = () => new Promise((resolve) => (answer = resolve))
  write('Bir')
  await settled()
  write('İki')
  await settled()
  expect([sent, chatTextStore.get()]).toEqual([['Bir'], 'İki'])

  visit.begin()
  await toggleFlying()
  answer({ ok: true, balance: 900, quota: 0 })
  await settled()
  expect([balances, useRoom.getState().flying]).toMatchObject([[900], { isSending: false, terms: { quota: 0 } }])
})

test('without an answer the text stays away, and the balance is read: a second one might cost again', async () => {
  server.answer = () => Promise.reject(new Error('timeout'))
  write('Merhaba')
  await settled()
  expect([chatTextStore.get(), balances]).toEqual(['', ['read']])
})
