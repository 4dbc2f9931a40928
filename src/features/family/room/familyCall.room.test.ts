import type { CallQuota } from '@protocol/family'
import type { LiveRoomRecord } from '@protocol/room'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useRoomMenuTools } from '@/features/visit/roomMenuTools'
import { enterRoom, exitRoomAtOnce } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import './familyCall.room'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const asked = vi.hoisted((): ((quota: CallQuota) => void)[] => [])
vi.mock('../familyApi', () => ({
  getFamilyCallQuota: () => new Promise<CallQuota>((resolve) => void asked.push(resolve)),
}))

const change = (fields: Partial<LiveRoomRecord>) =>
  useRoom.setState(({ room }) => ({ room: { ...(room as LiveRoomRecord), ...fields } }))

const steps = {
  'the room loads': () => change({ _id: 'r1' }),
  'a private room loads': () => change({ _id: 'r1', isPublic: false }),
  'a password is set': () => change({ hasPassword: true }),
  'the password goes': () => change({ hasPassword: false }),
  'somebody comes': () => change({ stats: { currentListeners: 9 } }),
  'three left': () => asked.shift()?.({ allowed: true, remaining: 3 }),
  'two left': () => asked.shift()?.({ allowed: true, remaining: 2 }),
  async 'out and in again'() {
    exitRoomAtOnce()
    await enterRoom('r1')
    change({ _id: 'r1' })
  },
}

beforeEach(async () => {
  vi.stubGlobal('localStorage', { getItem: () => null, setItem() {} })
  asked.length = 0
  await enterRoom('r1')
})
afterEach(exitRoomAtOnce)

test.each<[(keyof typeof steps)[], remaining: number | undefined, unanswered: number]>([
  [['the room loads', 'somebody comes', 'three left'], 3, 0],
  [['a private room loads', 'somebody comes'], undefined, 0],
  [['the room loads', 'three left', 'a password is set'], undefined, 0],
  [['the room loads', 'a password is set', 'three left'], undefined, 0],
  [['the room loads', 'a password is set', 'the password goes', 'three left', 'two left'], 2, 0],
  [['the room loads', 'out and in again', 'three left'], undefined, 1],
])('%j: %j calls are left', async (happened, remaining, unanswered) => {
  for (const step of happened) {
    await steps[step]()
    await Promise.resolve()
  }
  expect(useRoom.getState().familyCallQuota?.remaining).toBe(remaining)
  expect(asked).toHaveLength(unanswered)
})

test('who had none left has new ones after midnight, as soon as the menu opens', async () => {
  change({ _id: 'r1' })
  asked.shift()?.({ allowed: true, remaining: 0 })
  await Promise.resolve()
  const opened = useRoomMenuTools
    .getState()
    .find(({ id }) => id === 'familyCall')
    ?.onOpen?.()
  asked.shift()?.({ allowed: true, remaining: 3 })
  await opened
  expect(useRoom.getState().familyCallQuota?.remaining).toBe(3)
})

test('whoever leaves the family while the number is on its way can call nobody', async () => {
  change({ _id: 'r1' })
  asked.shift()?.({ allowed: true, remaining: 3 })
  await Promise.resolve()
  const tool = () => useRoomMenuTools.getState().find(({ id }) => id === 'familyCall')
  const opened = tool()?.onOpen?.()
  // As 'family:membership_ended' does.
  useRoom.setState({ familyCallQuota: null })
  asked.shift()?.({ allowed: true, remaining: 3 })
  await opened
  expect(tool()?.when?.(useRoom.getState())).toBe(false)
})
