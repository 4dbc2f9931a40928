import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FormSection } from '@/ui/forms/FormSection'
import { SpokenText } from '@/ui/text/SpokenText'
import { palette, typography } from '@/ui/theme'
import { AgencyPicker, type AgencyPickerProps } from '../AgencyPicker'
import { useComeIntoView } from './useComeIntoView'

type AgencyChoiceProps = AgencyPickerProps & { error?: string; obstacle?: object }

/** Nobody is a broadcaster of this service without an agency at first. */
export function AgencyChoice({ error, obstacle, ...picker }: AgencyChoiceProps) {
  const end = useComeIntoView(obstacle)
  const t = useText('screens')
  return (
    <FormSection isRequired title={t('creator.selectAgency')} hint={t('creator.chooseAgencyToJoin')}>
      <AgencyPicker {...picker} />
      <View ref={end}>{error && <SpokenText text={error} style={styles.error} />}</View>
    </FormSection>
  )
}

const styles = StyleSheet.create({ error: { ...typography.caption, color: palette.ruby.light } })
