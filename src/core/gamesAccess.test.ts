import { ApiError } from '@protocol/apiError'
import { beforeEach, expect, test, vi } from 'vitest'
import { applyGamesAccessPush, gamesBlocked, refreshGamesAccess } from './gamesAccess'

const { call } = vi.hoisted(() => ({ call: vi.fn() }))
vi.mock('./calls/call', () => ({ call }))

const blocked = () => [gamesBlocked(), gamesBlocked('fun')]

beforeEach(async () => {
  call.mockResolvedValue({ gamesOff: false, funOff: true })
  await refreshGamesAccess()
})

test.each<[string, () => Promise<unknown>, boolean[]]>([
  ['both the other way round', async () => ({ gamesOff: true }), [true, false]],
  ['texts and numbers', async () => ({ gamesOff: 'true', funOff: 1 }), [false, false]],
  ['no answer', () => Promise.reject(new ApiError('network', '')), [false, true]],
])('the server says: %s', async (_name, answer, expected) => {
  call.mockImplementation(answer)
  await refreshGamesAccess()
  expect(blocked()).toEqual(expected)
})

test.each<[object | undefined, boolean[]]>([
  [{ kind: 'fun', disabled: false }, [false, false]],
  [{ kind: 'slots', disabled: true }, [true, true]],
  [{ kind: 'casino', disabled: 'yes' }, [false, true]],
  [undefined, [false, true]],
])('news %o hold at once, until the server has been asked', async (news, expected) => {
  applyGamesAccessPush(news)
  expect(blocked()).toEqual(expected)
  await expect.poll(() => blocked()).toEqual([false, true])
})
