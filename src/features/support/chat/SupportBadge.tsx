import { StyleSheet, View } from 'react-native'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { colors } from '@/ui/theme'

/** The assistant, wherever it shows. */
export const botColor = '#6366f1'

/** The face of the team, or of the assistant. */
export function SupportBadge({ isBot = false, size }: { isBot?: boolean; size: number }) {
  return (
    <View style={[styles.badge, circle(size), { backgroundColor: isBot ? botColor : colors.primaryDim }]}>
      <Icon name={isBot ? 'happy-outline' : 'headset'} size={Math.round(size * 0.56)} color={colors.white} />
    </View>
  )
}

const styles = StyleSheet.create({ badge: { alignItems: 'center', justifyContent: 'center' } })
