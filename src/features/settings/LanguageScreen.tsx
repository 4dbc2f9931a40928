import { i18n } from '@/i18n/i18n'
import { type Language, languages } from '@/i18n/languages'
import type { TextKey } from '@/i18n/textTypes'
import { useLanguage, useText } from '@/i18n/useText'
import { applyRTLForLanguage, askToRestart } from '@/platform/layoutDirection'
import { ActionList } from '@/ui/lists/ActionList'
import { loadPart } from '@/ui/loadPart'
import { SettingsPage } from './SettingsPage'

const names: Record<Language, TextKey<'screens'>> = {
  en: 'language.english',
  tr: 'language.turkish',
  ku: 'language.kurdish',
  az: 'language.azerbaijani',
  ar: 'language.arabic',
  hi: 'language.hindi',
  es: 'language.spanish',
  fr: 'language.french',
  de: 'language.german',
  pt: 'language.portuguese',
  ru: 'language.russian',
  ja: 'language.japanese',
  ko: 'language.korean',
  zh: 'language.chinese',
  id: 'language.indonesian',
}

/** Every language by its own name and in words of the present one. */
export function LanguageScreen() {
  const t = useText('screens')
  const current = useLanguage()
  return (
    <SettingsPage title={t('language.title')}>
      <ActionList
        look="card"
        isCalm
        name={t('language.title')}
        items={languages.map(({ code, name }) => ({
          id: code,
          label: name,
          value: t(names[code]),
          checked: code === current,
          run: () => choose(code),
        }))}
      />
    </SettingsPage>
  )
}

async function choose(language: Language): Promise<void> {
  if (!(await loadPart(() => i18n.change(language).then(() => language)))) return
  // Of two quick choices, only the last one counts.
  if (i18n.language !== language || !applyRTLForLanguage(language).changed) return

  const t = i18n.bind('screens')
  askToRestart({
    title: t('language.restartTitle'),
    message: t('language.restartMessage'),
    later: t('language.restartLater'),
    close: t('language.restartNow'),
    ok: t('common:buttons.ok'),
  })
}
