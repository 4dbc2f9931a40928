import { beforeEach, describe, expect, test, vi } from 'vitest'
import { currentLanguage, i18n } from './i18n'
import { type Language, languages } from './languages'
import { loadTexts } from './texts'
import { translator } from './translator'

const inEnglish = translator('common', () => 'en')
const inTurkish = translator('common', () => 'tr')
await loadTexts('tr')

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

describe('another language', () => {
  beforeEach(() => i18n.change('tr'))

  test('of two quick choices the second one holds, though the first comes later', async () => {
    let come = () => {}
    const file = new Promise<void>((resolve) => {
      come = resolve
    })
    vi.doMock('./ru/texts', async () => {
      await file
      return { texts: { common: { buttons: { cancel: 'Отмена' } } } }
    })
    const russian = i18n.change('ru')
    await i18n.change('en')
    come()
    await russian
    expect([i18n.language, i18n.t('buttons.cancel')]).toEqual(['en', 'Cancel'])
  })

  test('changes nothing when it can’t be fetched', async () => {
    vi.doMock('./zh/texts', () => {
      throw new Error('No network')
    })
    await expect(i18n.change('zh')).rejects.toThrow()
    expect([i18n.language, i18n.t('buttons.cancel')]).toEqual(['tr', 'İptal'])
  })
})

test.each<[Language, number[]]>([
  ['en', [0, 2, 5, 11, 12, 21, 103, 111]],
  ['tr', [2, 5, 11, 12, 21, 103, 111]],
  ['ru', [0, 2, 5, 11, 12, 103, 111]],
  ['ar', [5, 103]],
  ['ja', []],
])('counts that are worded as several in "%s"', (code, expected) => {
  const isPlural = languages.find((language) => language.code === code)?.isPlural
  expect([0, 1, 2, 5, 11, 12, 21, 103, 111].filter((count) => isPlural?.(count))).toEqual(expected)
})

test('a missing text is the English one, counted as in English', () => {
  // French takes the singular for 0.
  const inFrench = translator('common', () => 'fr')
  expect([0, 1].map((count) => inFrench('auth:banned.bannedForDays', { count }))).toEqual([
    'You are banned for 0 days',
    'You are banned for 1 day',
  ])
})

test('a text without a plural form serves every count', () => {
  expect(inTurkish('moderation.mutedHours', { count: 3 })).toContain(' 3 saat ')
})

test('what the service names reads as the app has it, but for those whose language it speaks', () => {
  expect(inEnglish.named('buttons.cancel', 'Vazgeç', 'tr')).toBe('Cancel')
  expect(inTurkish.named('buttons.cancel', 'Vazgeç', 'tr')).toBe('Vazgeç')
  expect(inTurkish.named('buttons.cancel', undefined, 'tr')).toBe('İptal')
  // Every object has a constructor, and "buttons" is a group.
  expect(['constructor', 'buttons.constructor.name', 'buttons'].map((key) => inTurkish.named(key, 'none'))).toEqual(
    Array(3).fill('none'),
  )
})

test.each([
  ['both are there', { sentence: 'Hapus {{what}}?', word: 'foto' }, 'Hapus foto?'],
  ['the word is missing', { sentence: 'Hapus {{what}}?' }, 'Delete photo?'],
  ['the sentence is missing', { word: 'foto' }, 'Delete photo?'],
])('a word inside a sentence speaks its language: %s', async (_name, texts, expected) => {
  vi.resetModules()
  vi.doMock('./en/texts', () => ({ texts: { common: { sentence: 'Delete {{what}}?', word: 'photo' } } }))
  vi.doMock('./id/texts', () => ({ texts: { common: texts } }))
  await (await import('./texts')).loadTexts('id')
  const t = (await import('./translator')).translator('common', () => 'id')
  expect(t('sentence' as 'brand.appName', { what: (say) => say('word' as 'brand.appName') })).toBe(expected)
  vi.doUnmock('./en/texts')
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

test.each([
  ['YuvoLive هي غرفة', '\u200fYuvoLive هي غرفة'],
  ['🎉 مبروك', '🎉 مبروك'],
  ['{{name}} هنا', '\u200f\u2068Can\u2069 هنا'],
  ['YuvoLive', 'YuvoLive'],
])('an Arabic sentence runs from the right, whatever it begins with: %s', async (text, drawn) => {
  vi.resetModules()
  vi.doMock('./ar/texts', () => ({ texts: { common: { brand: { appName: text } } } }))
  await (await import('./texts')).loadTexts('ar')
  const inArabic = (await import('./translator')).translator('common', () => 'ar')
  expect(inArabic('brand.appName', { name: 'Can' })).toBe(drawn)
})

test('a text is cut where values are drawn by widgets', () => {
  const phone = { dialCode: ['+', 90], maskedPhone: 5 }
  expect(inTurkish.parts('auth:completeProfile.phoneVerified', phone)).toEqual([['+', 90], ' ', 5, ' doğrulandı'])
})
