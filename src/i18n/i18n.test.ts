import { beforeEach, describe, expect, test, vi } from 'vitest'
import { currentLanguage, i18n } from './i18n'
import { translator } from './translator'

const inEnglish = translator('common', () => 'en')
const inTurkish = translator('common', () => 'tr')
const inFrench = translator('common', () => 'fr')
const inJapanese = translator('common', () => 'ja')

describe('the language at the start', () => {
  const stored = new Map<string, string>()

  beforeEach(() => {
    stored.clear()
    currentLanguage.setState(null, true)
    vi.stubGlobal('localStorage', {
      getItem: (key: string) => stored.get(key) ?? null,
      setItem: (key: string, text: string) => stored.set(key, text),
    })
  })

  test.each([
    ['a new phone set to Turkish', null, 'tr-TR', 'tr'],
    ['a phone that joins with "_"', null, 'tr_TR', 'tr'],
    ['a phone set to Persian', null, 'fa-IR', 'en'],
    ['a choice on a phone set to Turkish', 'de', 'tr-TR', 'de'],
    ['a choice in capitals', 'TR', 'en-US', 'tr'],
    ['a choice nobody can have made', 'pt-BR', 'pt-BR', 'en'],
  ])('%s', async (_name, choice, language, expected) => {
    if (choice) stored.set('app_language', choice)
    vi.stubGlobal('navigator', { language })
    await i18n.start()
    expect([i18n.language, stored.get('app_language')]).toEqual([expected, expected])
  })

  test('a storage that fails stops nobody', async () => {
    vi.stubGlobal('localStorage', undefined)
    vi.stubGlobal('navigator', { language: 'tr' })
    expect(i18n.t('buttons.cancel')).toBe('Cancel')
    await i18n.start()
    expect(i18n.t('buttons.cancel')).toBe('İptal')
  })
})

test.each([
  ['English', inEnglish, ['{} days', '{} day', '{} days']],
  ['French, which shows English so far', inFrench, ['{} days', '{} day', '{} days']],
  ['Japanese, which shows English so far', inJapanese, ['{} days', '{} day', '{} days']],
])('bans of 0, 1 and 2 days in %s', (_name, t, expected) => {
  const said = [0, 1, 2].map((count) => t('auth:banned.bannedForDays', { count }))
  expect(said).toEqual(expected.map((days, count) => `You are banned for ${days.replace('{}', String(count))}`))
})

test('a text without a plural form serves every count', () => {
  expect(inTurkish('moderation.mutedHours', { count: 3 })).toContain(' 3 saat ')
})

test('keys that no language has', () => {
  expect(inEnglish('imageViewer.saved', 'Saved by {{name}}', { name: 'Ayşe' })).toBe('Saved by Ayşe')
  // Every object has a constructor, and "buttons" is a group.
  expect(['constructor', 'buttons.constructor.name', 'buttons'].map((key) => inTurkish(key, 'none'))).toEqual(
    Array(3).fill('none'),
  )
  // @ts-expect-error: such a key needs a default text.
  expect(inEnglish('components:imageViewer.saved')).toBe('imageViewer.saved')
})

test('a value is never read as a marker, a pattern or HTML', () => {
  const name = '{{name}} $& <b>'
  expect(inEnglish('components:chatDetail.isTyping', { name })).toBe(`${name} is typing…`)
})

test('a name written from the right turns neither the line nor the words beside it', () => {
  const line = inEnglish('components:chatDetail.isTyping', { name: 'سارة' })
  // The line begins with a letter of the left, and the name stands by itself.
  expect(line).toBe('\u200e\u2068سارة\u2069 is typing…')
})

test('a text is cut where values are drawn by widgets', () => {
  const phone = { dialCode: ['+', 90], maskedPhone: 5 }
  expect(inTurkish.parts('auth:completeProfile.phoneVerified', phone)).toEqual([['+', 90], ' ', 5, ' doğrulandı'])
})
