import { expect, test } from 'vitest'
import { emblemFor, type LevelKind, vipCrest } from './emblems'
import { type RoleKey, roleBadgesFor } from './roleBadges'

test.each<[string, Parameters<typeof roleBadgesFor>, RoleKey[]]>([
  ['an admin is nothing else besides', ['admin', ['broadcaster', 'coindealer']], ['admin']],
  ['a moderator by role', ['moderator', ['agency_owner']], ['moderator']],
  ['a moderator by flag', [null, ['agency_owner'], { isModerator: true }], ['moderator']],
  ['an owner comes before an assistant', [null, ['agency_assistant', 'agency_owner']], ['agency_owner']],
  ['an assistant comes before a broadcaster', [null, ['broadcaster', 'agency_assistant']], ['agency_assistant']],
  ['a broadcaster by flag', [null, null, { isBroadcaster: true }], ['broadcaster']],
  ['a broadcaster comes before a dealer', [null, ['coindealer', 'broadcaster']], ['broadcaster']],
  ['a dealer', [null, ['coindealer']], ['coindealer']],
  ["a dealer's seller has none", [null, ['coindealer_seller']], []],
  ['roles that are no list', ['user', 'coindealer'], []],
])('%s', (_name, args, expected) => expect(roleBadgesFor(...args)).toEqual(expected))

test.each<[LevelKind, number, string]>([
  ['wealth', 1, 'wealth_s1'],
  ['wealth', 50, 'wealth_s1'],
  ['wealth', 51, 'wealth_s2'],
  ['charm', 250, 'charm_s5'],
  ['charm', 251, 'charm_s6'],
  ['wealth', 290, 'wealth_s6'],
])('%s %d wears %s', (kind, level, name) =>
  expect(emblemFor(kind, level)).toMatchObject({
    layers: {
      base: `assets/images/badges/${name}.webp`,
      gem: `assets/images/badges/${name}_gem.webp`,
      shade: `assets/images/badges/${name}_shade.webp`,
    },
  }),
)

test('legends wear a single picture', () =>
  expect(emblemFor('charm', 291)).toEqual({ legend: 'assets/images/badges/charm_legend.webp' }))

test.each([
  [1, 1],
  [5, 5],
  [9, 5],
])('VIP %d wears crest %d', (level, crest) => expect(vipCrest(level)).toBe(`assets/images/badges/vip${crest}.webp`))
