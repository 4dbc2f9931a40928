import type { GuardianConfig } from '@protocol/guardians'
import { beforeEach, expect, test } from 'vitest'
import { i18n } from '@/i18n/i18n'
import { formatYmd, relateNameTr, relateTypeNameTr, tierNameTr } from './guardianNames'
import { guardianFrameSizeForAvatar, tierKey } from './guardianTiers'

beforeEach(() => i18n.change('tr'))

test.each<[unknown, string, string]>([
  [-3, 'silver', '—'],
  ['soon', 'silver', '—'],
  [0, 'silver', '—'],
  [3, 'silver', 'Gümüş LV3'],
  ['6', 'gold', 'Altın'],
  [9, 'glory', 'Onur'],
  [10, 'supreme', 'Supreme'],
  [25, 'supreme', 'Supreme'],
])('a guardian of level %s', (level, key, name) => {
  expect([tierKey(level), tierNameTr(i18n.t, level)]).toEqual([key, name])
})

const ours: GuardianConfig = { relateNames: { 1: 'Aslan' } }
const listed: GuardianConfig = {
  relateTypes: [
    { type: 1, label: 'Kaplan' },
    { type: 12, label: 'Ejderha' },
  ],
}

test.each<[string, unknown, GuardianConfig | undefined, string, string]>([
  ['two words for the first', 1, undefined, 'CP', 'Yakın arkadaş'],
  ['and for the last', '11', undefined, 'Aşık', 'Aşk'],
  ['names of the server win', 1, ours, 'Aslan', 'Aslan'],
  ['labels of known types do not', 1, listed, 'CP', 'CP'],
  ['labels name new types', 12, listed, 'Ejderha', 'Ejderha'],
  ['a type from the future', 12, undefined, 'Koruyucu', 'Koruyucu'],
])('%s', (_name, type, config, onPage, onProfile) => {
  expect([relateNameTr(i18n.t, type, config), relateTypeNameTr(i18n.t, type, config)]).toEqual([onPage, onProfile])
})

test('names of the server are Turkish: others read the app’s, as far as it has one', async () => {
  await i18n.change('en')
  expect([1, 12].map((type) => relateNameTr(i18n.t, type, { ...ours, ...listed }))).toEqual(['CP', 'Ejderha'])
})

test('frames fit around pictures, and dates are plain', () => {
  expect([guardianFrameSizeForAvatar(48, 8), guardianFrameSizeForAvatar(48, 9)]).toEqual([120, 137])
  expect([formatYmd('2026-03-05'), formatYmd('soon'), formatYmd(null)]).toEqual(['2026-03-05', '—', '—'])
})
