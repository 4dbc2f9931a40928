import { expect, test, vi } from 'vitest'
import { call } from '@/core/calls/call'
import { getPairGuardians } from './guardianApi'
import { getRelationshipDetail } from './relationsApi'

vi.mock('@/core/calls/call', () => ({ call: vi.fn() }))

test('of a couple’s levels only those count that say which they are, also as texts', async () => {
  vi.mocked(call).mockResolvedValue({
    level: 2,
    thresholds: [{ _id: 'a' }, null, { level: '2', min: '500' }],
    relationPerks: null,
    relationTypes: [{ _id: 'b' }, { key: 'bestie' }],
  })
  expect(await getRelationshipDetail('can')).toEqual({
    level: 2,
    thresholds: [{ level: 2, min: '500' }],
    relationPerks: [],
    relationTypes: [{ key: 'bestie' }],
  })
})

test('the type of a guardian, by which people accept one, is a number also where it came as a text', async () => {
  vi.mocked(call).mockResolvedValue({ relations: [{ relateType: '3', status: 'pending' }, null] })
  expect(await getPairGuardians('can')).toEqual([{ relateType: 3, status: 'pending' }])
})
