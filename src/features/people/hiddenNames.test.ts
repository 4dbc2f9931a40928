import { expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import {
  DEFAULT_AVATAR,
  hiddenLabel,
  hiddenLabelShort,
  hiddenNumberOf,
  isHiddenName,
  localizeHiddenName,
  MASK_AVATAR,
  resolveDisplayUser,
} from './hiddenNames'

const leyla = { username: 'leyla', profilePicture: 'l.webp', hiddenId: 48213 }
const masked = { displayName: 'Hidden User 48213', displayAvatar: MASK_AVATAR, isInvisible: true, disableFindMe: false }
const open = { displayName: 'leyla', displayAvatar: 'l.webp', isInvisible: false, disableFindMe: false }

test.each<[string, object, object]>([
  ['hides by their VIP level', { ...leyla, vip: { settings: { isInvisible: true } } }, masked],
  ['hides by a text, which is no flag', { ...leyla, isInvisible: 'true' }, open],
  ["can't be found", { ...leyla, vipSettings: { disableFindMe: true } }, { ...open, disableFindMe: true }],
  ['is unknown', {}, { ...open, displayName: 'User', displayAvatar: DEFAULT_AVATAR }],
])('somebody who %s', (_name, user, shown) => expect(resolveDisplayUser(user)).toEqual(shown))

test.each<[string | undefined, string | null]>([
  ['Hidden User 48213  ', '48213'],
  ['Gizli Kullanıcı 0042', '0042'],
  ['Hidden User 123', null],
  ['Hidden 12 48213', '48213'],
  [undefined, null],
])('the number of %j is %s', (name, number) => expect(hiddenNumberOf(name)).toBe(number))

test('masked names follow the language', async () => {
  await i18n.change('tr')
  expect(localizeHiddenName('Hidden User 48213')).toBe('Gizli Kullanıcı 48213')
  expect(localizeHiddenName('leyla')).toBe('leyla')
  expect([hiddenLabel(0), hiddenLabelShort('')]).toEqual(['Gizli Kullanıcı', 'Gizli'])
  expect([isHiddenName('Hidden User'), isHiddenName(hiddenLabel(7))]).toEqual([true, false])
  await i18n.change('en')
})
