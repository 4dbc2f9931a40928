import type { LiveRoomRecord } from '@protocol/room'
import type { InternalAxiosRequestConfig } from 'axios'
import { expect, test, vi } from 'vitest'
import { apiClient } from '@/core/calls/apiClient'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { dialog } from '@/ui/sheets/dialog'
import { handleLockRoom, handleToggleHidden } from './hostOptions.room'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

test.each<[string, object, isLocked: boolean]>([
  ['success', { success: true, data: {} }, true],
  ['an answer that says nothing', {}, false],
  ['an answer without success', { data: { settings: {} } }, false],
])('a room counts as locked only after %s', async (_name, data, isLocked) => {
  apiClient.defaults.adapter = async (config: InternalAxiosRequestConfig) => ({
    status: 200,
    data,
    config,
    headers: {},
    statusText: '',
  })
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  const fail = vi.spyOn(dialog, 'fail').mockResolvedValue()
  visit.begin()
  useRoomVisit.setState({ activeRoomId: 'room' })
  useRoom.setState({ room: { _id: 'room', isPublic: true } as LiveRoomRecord })

  expect(await handleLockRoom(' geheim ')).toBe(isLocked)
  expect(useRoom.getState().room?.isPublic).toBe(!isLocked)
  expect([tell.mock.calls.length, fail.mock.calls.length]).toEqual(isLocked ? [1, 0] : [0, 1])
  visit.end()
})

test('a room that is hidden and shown again stays so, whichever answer comes last', async () => {
  const answers: (() => void)[] = []
  vi.spyOn(apiClient, 'request').mockImplementation(
    () =>
      new Promise((resolve) =>
        answers.push(() => resolve({ status: 200, headers: {}, data: { success: true, data: {} } })),
      ),
  )
  const tell = vi.spyOn(dialog, 'tell').mockResolvedValue()
  visit.begin()
  useRoomVisit.setState({ activeRoomId: 'room' })
  const hiding = handleToggleHidden()
  // The room tells before the answer comes.
  useRoom.setState({ settings: { isHidden: true } })
  const showing = handleToggleHidden()
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  for (const answer of answers.toReversed()) {
    answer()
    await vi.waitFor(() => expect(tell).toHaveBeenCalledTimes(1))
  }
  await Promise.all([hiding, showing])
  expect(useRoom.getState().settings?.isHidden).toBe(false)
  expect(tell.mock.calls.map(([{ message }]) => message)).toEqual(['Room is now visible'])
  visit.end()
})
