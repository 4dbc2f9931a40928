import type { VipLevel } from '@protocol/vip'
import { useEffect } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { warmEffect } from '@/ui/pictures/warmEffect'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useHeroSwipe } from './useHeroSwipe'
import { vipLook } from './vipLook'

type VipHeroProps = {
  tabs: readonly VipLevel[]
  entry: VipLevel
  /** Below the badge. */
  line: string | null
  onChoose: (level: number) => void
}

/** The badge of the chosen level. A swipe leads to the next one. */
export function VipHero({ tabs, entry, line, onChoose }: VipHeroProps) {
  const { width } = useWindowDimensions()
  const at = tabs.indexOf(entry)
  const before = tabs[at - 1]
  const after = tabs[at + 1]
  const { drag, style } = useHeroSwipe({
    hasBefore: before !== undefined,
    hasAfter: after !== undefined,
    onTurn: (step) => onChoose(tabs[at + step]?.level ?? entry.level),
  })
  const badgeBefore = before?.imageUrl
  const badgeAfter = after?.imageUrl
  useEffect(() => {
    for (const badge of [badgeBefore, badgeAfter]) if (badge) warmEffect(badge)
  }, [badgeBefore, badgeAfter])

  return (
    // Browsers would leave the scrolling of the page to the gesture.
    <GestureDetector gesture={drag} touchAction="pan-y">
      <View style={styles.hero}>
        <Animated.View style={[styles.block, style]}>
          <VipBadge entry={entry} size={Math.min(180, 0.48 * width)} />
          {line && <Text style={styles.line}>{line}</Text>}
        </Animated.View>
      </View>
    </GestureDetector>
  )
}

function VipBadge({ entry: { imageUrl, level }, size }: { entry: VipLevel; size: number }) {
  const name = `VIP${level}`
  if (imageUrl) {
    return (
      <View accessible role="img" aria-label={name}>
        <EffectMedia uri={imageUrl} loops={0} style={{ width: size + 20, height: size + 20 }} />
      </View>
    )
  }
  const { stone, metal } = vipLook(level)
  return (
    <GradientBox colors={ring} style={[styles.ring, { width: size + 10, height: size + 10 }]}>
      <View style={[styles.disc, { width: size, height: size }]}>
        <Icon name="diamond" size={size * 0.42} color={stone} />
      </View>
      <GradientBox colors={metal} style={styles.ribbon}>
        <Text style={styles.ribbonText}>{name}</Text>
      </GradientBox>
    </GradientBox>
  )
}

const ring = [palette.gold.light, palette.gold.deep, palette.gold.light] as const

const styles = StyleSheet.create({
  hero: { minHeight: 260, overflow: 'hidden', justifyContent: 'center' },
  block: { alignItems: 'center', gap: spacing.lg },
  line: { ...typography.bodySm, textAlign: 'center', color: colors.text },
  ring: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.full },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: palette.bg900,
  },
  ribbon: {
    position: 'absolute',
    bottom: -4,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.xs,
    borderRadius: radius.sm,
  },
  ribbonText: { ...typography.h3, fontWeight: '800', color: palette.bg900 },
})
