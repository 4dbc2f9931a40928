import { expect, test } from 'vitest'
import { familyRights } from './familyRights'

const rightsOf = (viewer: string | undefined, target?: string) =>
  Object.entries(familyRights(viewer, target))
    .filter(([, isAllowed]) => isAllowed)
    .map(([right]) => right)
    .join(' ')

test.each([
  [undefined, 'apply'],
  ['apply', ''],
  ['member', 'leave seeTasks'],
  ['admin', 'manage leave seeTasks'],
  ['patriarch', 'manage edit seeTasks'],
  ['guest of honour', ''],
])('in a family, %s may: %s', (viewer, rights) => expect(rightsOf(viewer)).toBe(rights))

test.each([
  ['patriarch', 'admin', 'demote kick'],
  ['patriarch', 'member', 'promote kick'],
  ['patriarch', 'apply', 'kick'],
  ['admin', 'patriarch', ''],
  ['admin', 'admin', ''],
  ['admin', 'member', 'kick'],
  ['admin', 'apply', 'kick'],
  ['member', 'apply', ''],
  [undefined, 'member', ''],
])('%s may do to %s: %s', (viewer, target, rights) => {
  const alone = rightsOf(viewer)
  expect(rightsOf(viewer, target).replace(alone, '').trim()).toBe(rights)
})
