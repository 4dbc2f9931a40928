/*
 * Checks what a user record allows its owner to do as staff: the areas, the flags that are on, and
 * the longest ban. Areas and flags are compared as joined text, so their order counts as well.
 */
import { expect, test } from 'vitest'
import { ALL_STAFF_AREAS, staffRights } from './staffRights'

const all = ALL_STAFF_AREAS.join(' ')

// A listed area narrows what an admin sees in `areas` but takes no flag away, since being an admin
// is enough for those. A moderator gets a flag only through the matching area, and `canDeviceBan`
// and `roomSecurity` count whatever the role is.
test.each<[string, Parameters<typeof staffRights>[0], areas: string, rights: string]>([
  ['nobody', null, '', ''],
  ['an ordinary user with areas left over', { role: 'user', moderatorPermissions: ['support'] }, '', ''],
  ['an admin', { role: 'admin' }, all, 'isAdmin answersSupport isAppStaff'],
  [
    'an admin with an empty list',
    { role: 'admin', moderatorPermissions: [] },
    all,
    'isAdmin answersSupport isAppStaff',
  ],
  [
    'an admin with one area',
    { role: 'admin', moderatorPermissions: ['content'] },
    'content',
    'isAdmin answersSupport isAppStaff',
  ],
  ['a moderator without areas', { role: 'moderator' }, '', ''],
  ['a moderator of support', { role: 'moderator', moderatorPermissions: ['support'] }, 'support', 'answersSupport'],
  ['a guard', { role: 'moderator', moderatorPermissions: ['security_guard'] }, 'security_guard', 'isAppStaff'],
  ['an owner without a role', { role: 'user', canDeviceBan: true }, '', 'isOwner'],
  ['room security', { role: 'user', roomSecurity: { enabled: true } }, '', 'isSecurity'],
  ['a damaged record', { role: 'moderator', moderatorPermissions: 'support' as never }, '', ''],
])('%s', (_who, user, areas, rights) => {
  // The limit is taken out because it is a number or null, and a number would pass the filter
  // below as if it were a right.
  const { areas: allowed, maxBanDays: _limit, ...flags } = staffRights(user)
  expect(allowed.join(' ')).toBe(areas)
  expect(
    Object.entries(flags)
      .filter(([, isAllowed]) => isAllowed)
      .map(([right]) => right)
      .join(' '),
  ).toBe(rights)
})

// Text isn't converted: "7" gives null, just as a missing limit does.
test.each([
  [7, 7],
  [0, null],
  [-3, null],
  ['7' as never, null],
  [undefined, null],
])('a limit of %s days is %s', (maxBanDays, limit) =>
  expect(staffRights({ role: 'moderator', maxBanDays }).maxBanDays).toBe(limit),
)
