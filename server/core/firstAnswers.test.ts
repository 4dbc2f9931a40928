/*
 * Counts with a mock how often a key is really carried out.
 */
import { expect, test, vi } from 'vitest'
import { createFirstAnswers } from './firstAnswers'
import { refuse } from './refuse'

test('a repeat gets the first answer, even while the first still runs; what was refused is tried again', async () => {
  const once = createFirstAnswers()
  const pay = vi.fn(async () => 'paid')
  // The second call starts before the first settles, so it has to share the pending promise.
  expect(await Promise.all([once('a', pay), once('a', pay)])).toEqual(['paid', 'paid'])
  expect(await once('a', pay, (first) => `${first} before`)).toBe('paid before')
  expect(pay).toHaveBeenCalledTimes(1)

  const poor = async () => refuse('INSUFFICIENT_COINS', 'Not enough coins.')
  // Awaiting the rejection lets the key be forgotten before the next try.
  await expect(once('b', poor)).rejects.toThrow('Not enough coins.')
  expect(await once('b', pay)).toBe('paid')
})
