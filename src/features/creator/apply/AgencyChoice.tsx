import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { FormSection } from '@/ui/FormSection'
import { palette, typography } from '@/ui/theme'
import { AgencyPicker, type AgencyPickerProps } from '../AgencyPicker'

/** Nobody is a broadcaster of this service without an agency at first. */
export function AgencyChoice({ error, ...picker }: AgencyPickerProps & { error?: string }) {
  const t = useText('screens')
  return (
    <FormSection isRequired title={`🏢 ${t('creator.selectAgency')}`} hint={t('creator.chooseAgencyToJoin')}>
      <AgencyPicker {...picker} />
      {error && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      )}
    </FormSection>
  )
}

const styles = StyleSheet.create({ error: { ...typography.caption, color: palette.ruby.light } })
