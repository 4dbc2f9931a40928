import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, spacing, typography } from '@/ui/theme'
import { FAMILY_ART } from './familyArt'

/** Heat behind its flame: what a family has, or gains. */
export function Heat({ value, isGain = false }: { value: unknown; isGain?: boolean }) {
  return (
    <View style={styles.heat}>
      <FrescoImage source={FAMILY_ART.gradeFireSmall} resizeMode="contain" style={styles.flame} />
      <Text style={styles.number}>
        {isGain && '+'}
        {grouped(numberOf(value))}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  heat: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  flame: { width: 16, height: 16 },
  number: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.text },
})
