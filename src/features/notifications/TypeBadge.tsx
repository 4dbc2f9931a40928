/*
 * Draws the icon of a news type in white on a disc of that type's colour. Radius and icon follow
 * from `size`: 20 gives a radius of 10 and an icon of 11, rounded from 11.2.
 */
import { StyleSheet, View } from 'react-native'
import { Icon } from '@/ui/Icon'
import { colors, palette } from '@/ui/theme'
import { getNotificationColor, getNotificationIcon } from './notificationTypes'

/** What kind of news it is. */
export function TypeBadge({ type, size }: { type: string; size: number }) {
  const disc = { width: size, height: size, borderRadius: size / 2, backgroundColor: getNotificationColor(type) }
  return (
    <View style={[styles.badge, disc]}>
      <Icon name={getNotificationIcon(type)} size={Math.round(size * 0.56)} color={colors.white} />
    </View>
  )
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderColor: palette.bg900 },
})
