/*
 * Checks that `end` cuts a runner off from its owner: with one request unanswered and one more tap
 * queued, neither the late answer nor a new start may reach the hands.
 */
import { expect, test, vi } from 'vitest'
import { createComboRunner } from './comboRunner'
import type { GiftSendOutcome } from './giftTypes'

const snap = { gift: { _id: 'teddy', coinPrice: 100 }, recipientIds: ['ayse'], quantity: 1 }

test('who has left sends nothing more and hears nothing, whatever still arrives', async () => {
  vi.useFakeTimers()
  let answer = (_outcome: GiftSendOutcome) => {}
  const send = vi.fn(() => new Promise<GiftSendOutcome>((resolve) => (answer = resolve)))
  const tellShort = vi.fn()
  const runner = createComboRunner(() => {})
  const hands = { send, tellShort }

  runner.begin(hands)
  runner.run({ type: 'started', snap, balance: null })
  expect(runner.run({ type: 'tapped' })).toBe(true)
  await vi.advanceTimersByTimeAsync(1000)
  expect(send).toHaveBeenCalledWith(snap, 1, true)
  runner.run({ type: 'tapped' })
  runner.end()

  // While the combo lived, this refusal would call `tellShort`. After `end` there is no combo
  // whose snap matches, so the answer is dropped.
  answer({ ok: false, insufficient: true, available: 0 })
  await vi.advanceTimersByTimeAsync(10_000)
  expect(runner.run({ type: 'started', snap, balance: null })).toBe(false)
  expect(send).toHaveBeenCalledOnce()
  expect(tellShort).not.toHaveBeenCalled()
})
