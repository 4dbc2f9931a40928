import type { CpUpgradeConfig } from '@protocol/relations'
import { expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import { changeQuestion, choiceNote, isInvitation, upgradeChoice } from './upgradeChoice'

const t = i18n.bind('screens')
const type = (key: string, order: number, enabled = true) => ({
  ...{ key, order, enabled },
  label: key.toUpperCase(),
  price: 300,
  days: 7,
})
const open: CpUpgradeConfig = {
  enabled: true,
  bonded: true,
  types: [type('love', 2), type('gone', 0, false), type('bro', 1)],
  inviteHours: 72,
}
const running = { ...open, saleType: 'love', saleLabel: 'LOVE', saleDaysLeft: 3 }

test.each<[string, CpUpgradeConfig | null, string, [chosen: string | undefined, mode: string, types: number]]>([
  ['the first in order, without those that are off', open, '', ['bro', 'first', 2]],
  ['what runs comes first', running, '', ['love', 'renew', 2]],
  ['what was picked wins', running, 'bro', ['bro', 'replace', 2]],
  ['a picked type is gone', running, 'gone', ['love', 'renew', 2]],
  ['what runs is no longer sold', { ...running, saleType: 'gone' }, '', ['bro', 'replace', 2]],
  ['no couple', { ...open, bonded: false }, 'bro', [undefined, 'first', 0]],
  ['switched off', { ...open, enabled: false }, '', [undefined, 'first', 0]],
  ['nothing known', null, '', [undefined, 'first', 0]],
  ['no list', { enabled: true, bonded: true }, '', [undefined, 'first', 0]],
])('%s', (_name, config, picked, expected) => {
  const { chosen, mode, types } = upgradeChoice(config, picked)
  expect([chosen?.key, mode, types.length]).toEqual(expected)
})

const now = new Date(2026, 2, 5, 12).getTime()
const inDays = (days: number) => new Date(now + days * 86_400_000).toISOString()

test.each<[string, CpUpgradeConfig, string, string[]]>([
  ['first', open, '', []],
  [
    'more days after those that are left',
    { ...running, saleExpiresAt: inDays(3) },
    '',
    ['[LOVE]', '10 days', '15.03.2026'],
  ],
  ['an end in the past counts from today', { ...running, saleExpiresAt: inDays(-9) }, '', ['12.03.2026']],
  ['an end that is no date', { ...running, saleExpiresAt: 'soon' }, '', ['12.03.2026', '300 coins']],
  ['days as texts', { ...running, saleDaysLeft: '3' as never }, '', ['10 days']],
  ['something else', running, 'bro', ['[BRO]', 'Can', '300 coins']],
])('asks before a change: %s', (_name, config, picked, words) => {
  const question = changeQuestion(t, config, upgradeChoice(config, picked), 'Can', now)
  expect(question !== '').toBe(words.length > 0)
  for (const word of words) expect(question).toContain(word)
})

test('an invitation that waits comes before all other notes', () => {
  const waiting = { ...running, saleInvite: { mine: true } }
  expect(choiceNote(t, waiting, upgradeChoice(waiting))).toContain('still waiting')
  expect(choiceNote(t, open, upgradeChoice(open))).toContain('72h')
})

test('asked for again after a lost answer, an upgrade isn’t told as running before the partner agrees', () => {
  const repeat = { alreadyProcessed: true }
  expect(isInvitation(repeat, 'first')).toBe(true)
  expect(isInvitation(repeat, 'renew')).toBe(false)
})
