import { expect, test } from 'vitest'
import { type LoadedSettings, nothingLoaded, readSettings } from './appSettingsRules'

const answer = (general: unknown) => ({ settings: { general } })
const open = { isMaintenanceMode: false, isForceUpdate: false }

test.each<[string, unknown, object | null]>([
  ['the own version', answer({ appVersion: '1.0.0' }), open],
  ['no version', answer({ appVersion: '' }), open],
  ['a newer version', answer({ appVersion: '1.0.1' }), { ...open, isForceUpdate: true }],
  ['an older version', answer({ appVersion: '0.9.0' }), { ...open, isForceUpdate: true }],
  ['the own version, written shorter', answer({ appVersion: '1.0' }), { ...open, isForceUpdate: true }],
  ['maintenance', answer({ maintenanceMode: true }), { ...open, isMaintenanceMode: true }],
  ['a switch that is no boolean', answer({ maintenanceMode: 'false' }), open],
  ['a message that is no text', answer({ maintenanceMessage: { en: 'Soon' } }), { ...open, settings: { general: {} } }],
  ['a switch for another page', { settings: { features: { reviewMode: true } } }, open],
  ['an empty record instead of settings', {}, null],
  ['empty settings', { settings: {} }, null],
  ["a proxy's own page", '<html>', null],
  ['nothing', undefined, null],
])('%s', (_name, from, expected) => {
  expect(readSettings(from)).toEqual(expected && expect.objectContaining(expected))
})

const known: LoadedSettings = { ...open, settings: { general: { appVersion: '1.0.0' } } }

test.each<[string, LoadedSettings, boolean]>([
  ['before any settings came', nothingLoaded, true],
  ['while the app is in use', known, false],
  ['during maintenance', { ...known, isMaintenanceMode: true }, true],
  ['once it was asked for', { ...known, isForceUpdate: true }, true],
])('a newer version %s', (_name, before, isForceUpdate) => {
  expect(readSettings(answer({ appVersion: '1.0.1' }), before)).toMatchObject({ isForceUpdate })
})
