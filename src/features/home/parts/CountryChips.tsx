import { useText } from '@/i18n/useText'
import { pickCountry } from '@/ui/forms/pickCountry'
import { useCountryNames } from '@/ui/forms/useCountryNames'
import { type TabItem, Tabs } from '@/ui/Tabs'
import { chipCountries } from '../chipCountries'
import { flagFor } from '../flags'

type CountryChipsProps = {
  own: string
  active: readonly string[]
  /** Null: all of them. */
  value: string | null
  onChange: (country: string | null) => void
}

/** No country is called like these. */
const GLOBAL = '*'
const OTHER = '+'

export function CountryChips({ own, active, value, onChange }: CountryChipsProps) {
  const t = useText('screens')
  const nameOf = useCountryNames()
  const offered = chipCountries(own, active)
  const shown = value && !offered.includes(value) ? [...offered, value] : offered
  const chips: TabItem<string>[] = [
    { key: GLOBAL, label: t('home.countryGlobal') },
    ...shown.map((name) => ({ key: name, label: nameOf(name), emoji: flagFor(name) })),
    { key: OTHER, label: t('home.countryMore'), icon: 'earth-outline' },
  ]

  async function choose(key: string) {
    if (key === GLOBAL) return onChange(null)
    if (offered.includes(key)) return onChange(key)
    if (key !== OTHER) return
    const country = await pickCountry({
      title: t('home.countryTitle'),
      search: t('home.countrySearch'),
      columns: 3,
      value: value ?? undefined,
    })
    if (country) onChange(country.englishName)
  }

  return <Tabs look="chips" items={chips} value={value ?? GLOBAL} onChange={choose} />
}
