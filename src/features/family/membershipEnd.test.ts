import type { Family, MyFamilyInfo } from '@protocol/family'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { authEvents } from '@/core/buses'
import { dialog } from '@/ui/sheets/dialog'
import { endMembership, leaveOwnFamily, readMyFamily } from './membershipEnd'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))
vi.mock('./familyApi', () => ({
  getMyFamily: () => new Promise<MyFamilyInfo>((resolve) => answers.push(resolve)),
  getFamilyDetail: async () => null,
  leaveFamily: async () => {},
}))
const answers: ((mine: MyFamilyInfo) => void)[] = []
const moon = { _id: 'moon', name: 'Ay Işığı' } as Family
const told = () => vi.mocked(dialog.tell).mock.calls.length

async function read(family: Family | null) {
  const reading = readMyFamily()
  answers.pop()?.({ family, membership: null })
  await reading
}

beforeEach(async () => {
  vi.useFakeTimers()
  vi.spyOn(dialog, 'tell').mockResolvedValue()
  authEvents.emit('AUTH_LOGOUT')
  await read(moon)
})
// For a while, nobody is told of a family that they have left.
afterEach(() => {
  vi.runAllTimers()
  vi.useRealTimers()
})

test.each<[string, () => unknown, number]>([
  ['removed without a line, they hear of it with the next answer', () => read(null), 1],
  ['told by the service, they don’t hear of it twice', () => endMembership('moon').then(() => read(null)), 1],
  ['whoever leaves by their own wish knows it', () => leaveOwnFamily('moon').then(() => read(null)), 0],
  ['the next person was never in it', () => authEvents.emit('AUTH_LOGOUT') ?? read(null), 0],
])('%s', async (_name, happen, times) => {
  await happen()
  expect(told()).toBe(times)
})

test('an older answer, from before they joined, ends nothing', async () => {
  const early = readMyFamily()
  const answerEarly = answers.pop()
  await read(moon)
  answerEarly?.({ family: null, membership: null })
  await early
  expect(told()).toBe(0)
})
