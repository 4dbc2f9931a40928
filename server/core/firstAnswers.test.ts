import { expect, test, vi } from 'vitest'
import { createFirstAnswers } from './firstAnswers'
import { refuse } from './refuse'

test('a repeat gets the first answer or refusal, even while the first still runs; a crash may be repeated', async () => {
  const once = createFirstAnswers()
  const pay = vi.fn(async () => 'paid')
  expect(await Promise.all([once('a', pay), once('a', pay)])).toEqual(['paid', 'paid'])
  expect(pay).toHaveBeenCalledTimes(1)

  const poor = vi.fn(async () => refuse('INSUFFICIENT_COINS', 'Not enough coins.'))
  await expect(once('b', poor)).rejects.toThrow('Not enough coins.')
  await expect(once('b', poor)).rejects.toThrow('Not enough coins.')
  expect(poor).toHaveBeenCalledTimes(1)

  await expect(once('c', async () => Promise.reject(new Error('bug')))).rejects.toThrow('bug')
  expect(await once('c', pay)).toBe('paid')
})
