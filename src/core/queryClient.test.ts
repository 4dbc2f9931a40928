import { QueryObserver } from '@tanstack/react-query'
import { expect, test } from 'vitest'
import { shareGet } from './calls/sharedGets'
import { queryClient, readAnew } from './queryClient'
import { isUnasked } from './unasked'

test('a page read anew shows what has changed since somebody else asked for the same', async () => {
  let coins = 1
  const load = () => shareGet('GET /coins', 2000, async () => coins)
  const page = new QueryObserver(queryClient, { queryKey: ['coins'], queryFn: load })
  const leave = page.subscribe(() => {})
  await page.fetchOptimistic(page.options)
  coins = 2
  expect(await readAnew([['coins']])).toBe(true)
  expect(page.getCurrentResult().data).toBe(2)
  leave()
})

test('a page that can’t be read anew is no failure that people have asked for', async () => {
  let isThere = true
  const load = async () => (isThere ? 1 : Promise.reject(new Error('no line')))
  const page = new QueryObserver(queryClient, { queryKey: ['frames'], queryFn: load })
  const leave = page.subscribe(() => {})
  await page.fetchOptimistic(page.options)
  isThere = false
  expect(await readAnew([['frames']])).toBe(false)
  expect(isUnasked(page.getCurrentResult().error)).toBe(true)
  leave()
})
