import { go } from '@/core/pages/navigation'
import { useHomeLayout } from '@/features/home/homeLayout'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { currencyPlaces, worldPlace } from './currencyPlaces'
import { homeLayouts } from './homeLayouts'
import { SettingsPage } from './SettingsPage'

/** What this phone shows, and how. */
export function SystemSettingsScreen() {
  const t = useText('screens')
  const layout = useHomeLayout()
  const { currency, currencies } = useCurrency()
  // The service may no longer know the chosen one.
  const { flag, name } = currencyPlaces(currencies, t).get(currency) ?? worldPlace(t)
  return (
    <SettingsPage title={t('settings.systemSettings')}>
      <ActionList
        look="card"
        isCalm
        items={[
          {
            label: t('systemSettings.homeLayout'),
            text: t(homeLayouts[layout].title),
            icon: 'home-outline',
            run: () => go('HomeLayoutSettings'),
          },
          {
            label: t('systemSettings.currency'),
            text: `${flag} ${name}`,
            icon: 'cash-outline',
            run: () => go('CurrencySettings'),
          },
        ]}
      />
    </SettingsPage>
  )
}
