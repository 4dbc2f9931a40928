import { StyleSheet, Text } from 'react-native'
import { DEFAULT_CURRENCY } from '@/features/wallet/currency'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { colors, paragraph, typography } from '@/ui/theme'
import { currencyPlaces } from './currencyPlaces'
import { SettingsPage } from './SettingsPage'

/** In whose money dealers' prices show. */
export function CurrencySettingsScreen() {
  const t = useText('screens')
  const { currency, currencies, setCurrency } = useCurrency()
  return (
    <SettingsPage title={t('systemSettings.currency')}>
      <Text style={styles.hint}>{t('systemSettings.currencyHint')}</Text>
      <ActionList
        look="card"
        isCalm
        name={t('systemSettings.currency')}
        items={[...currencyPlaces(currencies, t)].map(([code, { flag, name }]) => ({
          id: code,
          emoji: flag,
          label: name,
          text: t(code === DEFAULT_CURRENCY ? 'systemSettings.regionDefaultDesc' : 'systemSettings.regionDesc'),
          checked: code === currency,
          run: () => setCurrency(code),
        }))}
      />
    </SettingsPage>
  )
}

const styles = StyleSheet.create({ hint: { ...typography.body, ...paragraph, color: colors.textSecondary } })
