import { StyleSheet, View } from 'react-native'
import { circle } from '@/ui/circle'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { colors, palette } from '@/ui/theme'

/** Crossed swords in a ring of gold: where the teams meet. */
export const SwordBadge = ({ size }: { size: number }) => (
  <View style={[styles.ring, circle(size)]}>
    <MaterialIcon name="sword-cross" size={size * 0.55} color={colors.gold} />
  </View>
)

const styles = StyleSheet.create({
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.gold,
    backgroundColor: palette.bg900,
  },
})
