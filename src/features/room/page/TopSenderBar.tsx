import { StyleSheet, Text, View } from 'react-native'
import { useShallow } from 'zustand/react/shallow'
import { Avatar } from '@/features/people/Avatar'
import { useRoom } from '@/features/visit/useRoom'
import { GradientBox } from '@/ui/GradientBox'
import { colors, palette, typography } from '@/ui/theme'
import { topOf } from './topSenders'

/** Gold, cyan, magenta. */
const rings = [
  [palette.gold.light, palette.gold.deep],
  [palette.cyan.light, palette.cyan.deep],
  [palette.magenta.light, palette.magenta.deep],
] as const

/** The three most generous people of this visit. Nothing until there is one. */
export function TopSenderBar() {
  const top = useRoom(useShallow(({ senders }) => topOf(senders)))
  if (top.length === 0) return null
  return (
    <View style={styles.bar}>
      {top.map(({ senderId, senderName, senderAvatar }, place) => (
        <GradientBox key={senderId} colors={rings[place] ?? rings[0]} style={styles.slot}>
          <Avatar uri={senderAvatar} name={senderName} size={18} animated={false} />
          <View style={[styles.place, { backgroundColor: rings[place]?.[1] }]}>
            <Text allowFontScaling={false} style={styles.number}>
              {place + 1}
            </Text>
          </View>
        </GradientBox>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    // It never gives way: the room's name scrolls instead.
    flexShrink: 0,
    flexDirection: 'row',
    gap: 4,
    padding: 4,
    borderRadius: 16,
    backgroundColor: palette.glass.base,
    pointerEvents: 'none',
  },
  slot: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  place: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 10,
    height: 10,
    borderRadius: 5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  number: { fontSize: 7, lineHeight: 9, fontWeight: typography.weight.bold, color: colors.white },
})
