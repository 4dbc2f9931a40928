import type { UserRow } from '@protocol/users'
import { expect, test } from 'vitest'
import { personWithId, shortSign } from './rewardItems'

const now = Date.parse('2026-03-05T12:00Z')
const someone: UserRow = { _id: 'someone', playerId: 12345 }
const can: UserRow = { _id: 'can', playerId: 1234 }
const formerOwner: UserRow = { _id: 'former', specialId: { value: 'TR8800', expiresAt: '2026-03-01T00:00Z' } }
const owner: UserRow = { _id: 'owner', specialId: { value: 'TR8800' } }

test.each<[string, string, UserRow[], UserRow | undefined]>([
  ['the number itself before one that begins alike', '1234', [someone, can], can],
  ['a special ID in small letters', 'tr8800', [someone, owner], owner],
  ['whoever has it now before whoever had it', 'TR8800', [formerOwner, owner], owner],
  ['whoever had it, when nobody has it now', 'TR8800', [someone, formerOwner], formerOwner],
  ['the first hit when none is exact', '123', [someone, can], someone],
  ['nobody', '123', [], undefined],
])('an ID means %s', (_case, typed, hits, expected) => expect(personWithId(hits, typed, now)).toBe(expected))

test.each([
  [{ kind: 'vip', vipLevel: 3 }, 'V3'],
  [{ kind: 'vip' }, 'V'],
  [{ kind: 'room_image' }, 'RO'],
  [{}, ''],
] as const)('%j without a picture is "%s"', (reward, sign) => expect(shortSign(reward)).toBe(sign))
