import type { BusinessRole } from '@protocol/auth'
import { expect, test } from 'vitest'
import { heldRoles, shownRole } from './businessRoles'

test.each<[string, held: unknown, chosen: BusinessRole | undefined, tabs: string, shown: string | undefined]>([
  [
    'two roles, in the order of the hub',
    ['agency_owner', 'broadcaster'],
    undefined,
    'broadcaster agency_owner',
    'broadcaster',
  ],
  [
    'a chosen one that was taken',
    ['agency_owner', 'broadcaster'],
    'coindealer',
    'broadcaster agency_owner',
    'coindealer',
  ],
  ['the last one left', ['agency_owner'], 'broadcaster', 'agency_owner', 'agency_owner'],
  ['a second one comes', ['agency_owner', 'broadcaster'], 'agency_owner', 'broadcaster agency_owner', 'agency_owner'],
  ['no business role', ['admin'], undefined, '', undefined],
  ['a damaged record', 'broadcaster', undefined, '', undefined],
])('%s', (_when, held, chosen, tabs, shown) => {
  const roles = heldRoles(held)
  expect(roles.map(({ role }) => role).join(' ')).toBe(tabs)
  expect(shownRole(roles, chosen)).toBe(shown)
})
