import type { GuardianConfig } from '@protocol/guardians'
import { expect, test } from 'vitest'
import { formatYmd, relateNameTr, relateTypeNameTr, tierNameTr as tierName } from './guardianNames'
import { guardianFrameSizeForAvatar, tierKey, tierNameTr } from './guardianTiers'

test.each<[unknown, string, string, string]>([
  [-3, 'silver', '', '—'],
  ['soon', 'silver', '', '—'],
  [0, 'silver', '', '—'],
  [3, 'silver', 'Gümüş LV3', 'Gümüş LV3'],
  ['6', 'gold', 'Altın', 'Altın'],
  [9, 'glory', 'Onur', 'Onur'],
  [10, 'supreme', 'Supreme', 'Supreme'],
  [25, 'supreme', 'Supreme', 'Supreme'],
])('a guardian of level %s', (level, key, onProfile, onPage) => {
  expect([tierKey(level), tierNameTr(level), tierName(level)]).toEqual([key, onProfile, onPage])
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
  expect([relateNameTr(type, config), relateTypeNameTr(type, config)]).toEqual([onPage, onProfile])
})

test('frames fit around pictures, and dates are plain', () => {
  expect([guardianFrameSizeForAvatar(48, 8), guardianFrameSizeForAvatar(48, 9)]).toEqual([120, 137])
  expect([formatYmd('2026-03-05'), formatYmd('soon'), formatYmd(null)]).toEqual(['2026-03-05', '—', '—'])
})
