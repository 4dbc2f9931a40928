import { useEffect, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useSessionUser } from '@/core/session'
import { someUser } from '@/features/people/unnamed'
import { useText } from '@/i18n/useText'
import { kv } from '@/platform/storage/kv'
import { Icon } from '@/ui/Icon'
import { colors, motion, spacing, typography } from '@/ui/theme'
import { usePresence } from '@/ui/usePresence'

const SHOWN = 'welcomeShown'
const HEIGHT = 44

/** Greets whoever opens the feed for the first time on this device. */
export function FeedWelcome() {
  const t = useText('screens')
  const name = useSessionUser((user) => user?.username || user?.email)
  const [isFirstTime, setFirstTime] = useState(false)
  useEffect(() => void takeFirstTime().then(setFirstTime), [])

  const { base } = motion.duration
  const { mounted, progress } = usePresence(isFirstTime, { inMs: base, outMs: base, holdMs: 5000 })
  // What stands below glides up, and doesn't jump away from whoever reads it.
  const look = useAnimatedStyle(() => ({ opacity: progress.get(), height: progress.get() * HEIGHT }))
  if (!mounted) return null
  return (
    <Animated.View role="status" style={[styles.line, look]}>
      <Icon name="hand-right" size={18} color={colors.gold} />
      <Text numberOfLines={1} style={styles.text}>
        {t('feed.welcomeBack', { name: name || someUser })}
      </Text>
    </Animated.View>
  )
}

/** True once per installation. A device that can't remember greets nobody. */
async function takeFirstTime(): Promise<boolean> {
  try {
    if (await kv.get(SHOWN)) return false
    await kv.set({ [SHOWN]: 'true' })
    return true
  } catch {
    return false
  }
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    overflow: 'hidden',
  },
  text: { ...typography.h3, flexShrink: 1, color: colors.text },
})
