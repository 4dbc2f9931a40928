import { useEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated'
import { type RoomSummary, tagLabel } from '@/features/visit/roomSummary'
import { useLanguage, useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, motion, palette, radius, spacing, typography } from '@/ui/theme'

/** "Official" in gold for the service's own rooms, what the others are about. */
export function TagBadge({ room: { isOfficial, tag } }: { room: RoomSummary }) {
  const t = useText('screens')
  const roomTexts = useText('liveRoom')
  const language = useLanguage()
  if (isOfficial) {
    return (
      <View style={[styles.badge, styles.official]}>
        <Icon name="star" size={10} color={palette.bg900} />
        <Text allowFontScaling={false} style={[styles.badgeText, styles.officialText]}>
          {t('home.officialRoom')}
        </Text>
      </View>
    )
  }
  if (!tag) return null
  return (
    <View style={styles.badge}>
      <Text allowFontScaling={false} style={styles.badgeText}>
        {t.named(`home.tag.${tag.toLowerCase()}`, tagLabel(tag, roomTexts).toLocaleUpperCase(language))}
      </Text>
    </View>
  )
}

const isLocked = ({ isPublic, hasPassword }: RoomSummary) => !isPublic || hasPassword

/** "Gece Sohbeti, 12 people inside, asks for a password" */
export function useRoomLabel(room: RoomSummary): string {
  const t = useText('screens')
  const people = t('home.peopleInside', { count: room.participants })
  return [room.name, people, isLocked(room) && t('home.asksPassword')].filter(Boolean).join(', ')
}

/** A pouch to catch, a door that asks for a password. */
export function StateMarks({ room }: { room: RoomSummary }) {
  return (
    <>
      {room.hasActivePouch && (
        <View style={styles.mark}>
          <Text allowFontScaling={false} style={styles.pouch}>
            💰
          </Text>
        </View>
      )}
      {isLocked(room) && (
        <View style={styles.mark}>
          <Icon name="lock-closed" size={13} color={colors.gold} />
        </View>
      )}
    </>
  )
}

/** Beats when somebody comes or goes. */
export function Listeners({ count }: { count: number }) {
  const beat = useSharedValue(0)
  const last = useRef(count)
  useEffect(() => {
    if (last.current === count) return
    last.current = count
    beat.set(withSequence(withTiming(1, { duration: fast }), withTiming(0, { duration: slow })))
  }, [count, beat])
  const look = useAnimatedStyle(() => ({ transform: [{ scale: 1 + 0.25 * beat.get() }] }))

  return (
    <Animated.View style={[styles.listeners, look]}>
      <Icon name="person" size={12} color={palette.cyan.light} />
      <Text allowFontScaling={false} style={styles.count}>
        {count}
      </Text>
    </Animated.View>
  )
}

export function LiveBadge() {
  const t = useText('screens')
  return (
    <View style={styles.live}>
      <View style={styles.dot} />
      <Text allowFontScaling={false} style={styles.liveText}>
        {t('home.live')}
      </Text>
    </View>
  )
}

const { fast, slow } = motion.duration

const small = { ...typography.micro, fontSize: 11, lineHeight: 14, letterSpacing: 0.3, textTransform: 'none' } as const

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    height: 20,
    paddingHorizontal: spacing.s8,
    borderRadius: radius.pill,
    backgroundColor: colors.overlay,
  },
  badgeText: { ...small, color: colors.white },
  official: { backgroundColor: colors.gold },
  officialText: { color: palette.bg900 },
  mark: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.overlay,
  },
  pouch: { fontSize: 13, lineHeight: 18 },
  listeners: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs, transformOrigin: 'left' },
  count: { ...typography.caption, fontWeight: typography.weight.semibold, color: colors.white },
  live: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    height: 18,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.pill,
    backgroundColor: colors.accentDim,
  },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: colors.white },
  liveText: { ...small, color: colors.white },
})
