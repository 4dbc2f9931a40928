import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { spacing, typography } from '@/ui/theme'
import { ICON } from '../cpArt'
import { GD } from './guardianLook'

/** Stands where guardians would. */
export function NoGuardians() {
  const t = useText('screens')
  return (
    <View style={styles.none}>
      <FrescoImage source={ICON.heat} resizeMode="contain" style={styles.picture} />
      <Text style={styles.text}>{t('guardian.noGuardianship')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  none: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.md, padding: spacing.xxxl },
  picture: { width: 96, height: 96 },
  text: { ...typography.bodyLg, color: GD.accent },
})
