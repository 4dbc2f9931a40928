import { staffRights } from '@protocol/rules/staffRights'
import { expect, test } from 'vitest'
import { activeTab, allowedTabs } from './staffTabs'

const areaTabs = 'users rooms moderation agencies support approvals content banners'

test.each<[string, Parameters<typeof staffRights>[0], isOwner: boolean, tabs: string]>([
  ['an admin', { role: 'admin' }, false, areaTabs],
  ['an admin who is the owner', { role: 'admin', moderatorPermissions: [] }, true, `${areaTabs} dealer`],
  ['an admin with one area', { role: 'admin', moderatorPermissions: ['content'] }, false, 'content'],
  ['an admin who guards rooms', { role: 'admin', moderatorPermissions: ['security_guard'] }, false, ''],
  [
    'a moderator of reports and grants',
    { role: 'moderator', moderatorPermissions: ['reports', 'grants'] },
    false,
    'users moderation',
  ],
  ['an owner without a role', { role: 'user', moderatorPermissions: ['users'] }, true, 'dealer'],
])('%s sees "%s"', (_who, user, isOwner, tabs) =>
  expect(
    allowedTabs(staffRights(user), isOwner)
      .map(({ key }) => key)
      .join(' '),
  ).toBe(tabs),
)

const tabs = [{ key: 'users' }, { key: 'support' }]

test.each<[string, typeof tabs, pressed: string | undefined, asked: string | undefined, shown: string | undefined]>([
  ['at first', tabs, undefined, undefined, 'users'],
  ['opened by a link', tabs, undefined, 'support', 'support'],
  ['opened by a link to what nobody may see', tabs, undefined, 'dealer', 'users'],
  ["the owner's tab comes late", [...tabs, { key: 'dealer' }], undefined, 'dealer', 'dealer'],
  ['something else was pressed meanwhile', [...tabs, { key: 'dealer' }], 'support', 'dealer', 'support'],
  ['the pressed one is no longer allowed', tabs, 'dealer', undefined, 'users'],
  ['nothing is allowed', [], 'users', undefined, undefined],
])('%s: %s', (_when, allowed, pressed, asked, shown) => expect(activeTab(allowed, pressed, asked)?.key).toBe(shown))
