import type { GuardianRelation, GuardianToken } from '@protocol/guardians'
import { expect, test } from 'vitest'
import { type TokenPick, tokenChoice } from './tokenChoice'

const tokensOf = (...types: number[]) => types.map((relateType) => ({ relateType, price: 100, days: 7 }))
const mixed = tokensOf(3, 3, 5, 3)

test.each<[string, (GuardianToken | null)[] | null, TokenPick, number | undefined, unknown]>([
  ['the first of all, number 0, at first', mixed, {}, undefined, [[3, 5], 3, [0, 1, 3], 0]],
  ['keeps its number among the others', mixed, { type: 3, token: 3 }, undefined, [[3, 5], 3, [0, 1, 3], 3]],
  ['another type begins with its own first', mixed, { type: 5 }, undefined, [[3, 5], 5, [2], 2]],
  ['only one type', mixed, { type: 3, token: 1 }, 5, [[5], 5, [2], 2]],
  ['a type without tokens', mixed, {}, 9, [[], undefined, [], undefined]],
  ['what was chosen is no longer sold', tokensOf(6), { type: 3, token: 3 }, undefined, [[6], 6, [0], 0]],
  ['one that is missing leaves the others their numbers', [null, ...tokensOf(3)], {}, undefined, [[3], 3, [1], 1]],
  ['no list', null, {}, undefined, [[], undefined, [], undefined]],
])('%s', (_name, gifts, pick, fixedType, expected) => {
  const { types, type, tokens, chosen } = tokenChoice(gifts as GuardianToken[], [], pick, fixedType)
  expect([types, type, tokens.map(({ giftId }) => giftId), chosen?.giftId]).toEqual(expected)
})

test('only an active relation of the chosen type is made longer', () => {
  const relation = (relateType: number, status: GuardianRelation['status']) => ({ relateType, status, relateLevel: 1 })
  const relations = [relation(5, 'active'), relation(3, 'pending'), relation(3, 'ended')]
  expect(tokenChoice(mixed, relations, {}).active).toBeUndefined()
  expect(tokenChoice(mixed, relations, { type: 5 }).active).toBe(relations[0])
})
