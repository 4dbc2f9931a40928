import { ApiError, type ApiErrorKind } from '@protocol/apiError'
import type { RocketLaunchNews } from '@protocol/rocket'
import { beforeEach, expect, test, vi } from 'vitest'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { queueLaunch } from './launches'
import { claimReward, endFilm, endLaunch, playLaunch } from './rocketRequests'
import './rocketState'

const { server, films, told } = vi.hoisted(() => ({
  server: { answer: async (): Promise<unknown> => null, calls: 0 },
  films: { find: async () => 'film.mp4' },
  told: vi.fn(),
}))
vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('@/platform/storage/kv', () => ({ kv: { get: async () => null, set: async () => {} } }))
vi.mock('@/ui/sheets/dialog', () => ({ dialog: { fail: told } }))
vi.mock('./launchVideoPath', () => ({ launchVideoPath: () => films.find() }))
vi.mock('@/core/calls/call', () => ({
  call: () => {
    server.calls += 1
    return server.answer()
  },
}))

const first = () => useRoom.getState().launches[0]
const fail = (kind: ApiErrorKind) => async () => {
  throw new ApiError(kind, '')
}
const won = async () => ({ status: 'success', rewards: [{ kind: 'coins', coins: 50 }] })

function launch(rewardsEnabled: boolean) {
  const news: RocketLaunchNews = { roomId: 'r', launchId: 'a', level: 1, rewardsEnabled }
  useRoom.setState((room) => queueLaunch(room, news, 1))
}

beforeEach(() => {
  vi.useFakeTimers()
  visit.begin()
  told.mockClear()
  server.calls = 0
  return () => vi.useRealTimers()
})

test('a claim lasts until the server has answered, and is sent once however often it is pressed', async () => {
  launch(true)
  await playLaunch(false)
  server.answer = fail('timeout')
  await Promise.all([claimReward(), claimReward()])
  expect([server.calls, told.mock.calls.length, first()?.step]).toEqual([1, 1, 'claim'])
  server.answer = async () => null
  await claimReward()
  expect([told.mock.calls.length, first()?.step]).toEqual([2, 'claim'])
  server.answer = won
  await claimReward()
  expect(first()).toMatchObject({ step: 'success', cells: [{ amount: 50 }] })
})

test('whoever closes the card gets the reward, too, once', async () => {
  launch(true)
  await playLaunch(false)
  server.answer = won
  endLaunch(1)
  endLaunch(1)
  expect([server.calls, first()]).toEqual([1, undefined])
})

test('whoever leaves before the card has come gets the reward, too', () => {
  launch(true)
  server.answer = won
  visit.end()
  expect(server.calls).toBe(1)
})

test('an answer for the last room changes nothing in the next', async () => {
  launch(true)
  await playLaunch(false)
  let say = (_answer: unknown) => {}
  server.answer = () => new Promise((resolve) => (say = resolve))
  const claim = claimReward()
  visit.begin()
  launch(true)
  await playLaunch(false)
  say(await won())
  await claim
  expect(first()).toMatchObject({ step: 'claim', isBusy: false })
})

test('a film that is found late has its full time, and one that never ends gives way', async () => {
  launch(true)
  let find = (_film: string) => {}
  films.find = () => new Promise((resolve) => (find = resolve))
  const play = playLaunch(true)
  vi.advanceTimersByTime(14_000)
  find('film.mp4')
  await play
  vi.advanceTimersByTime(14_000)
  expect(first()).toMatchObject({ step: 'film', film: 'film.mp4' })
  vi.advanceTimersByTime(1000)
  expect(first()?.step).toBe('claim')
  endFilm(1)
  expect(first()?.step).toBe('claim')
})
