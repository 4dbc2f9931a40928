import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { GradientBox } from '@/ui/GradientBox'
import { FittingText } from '@/ui/text/FittingText'
import { across, radius, spacing, typography } from '@/ui/theme'
import { CpSlotImage } from '../CpSlotImage'
import { CP, cpFont, onArt } from '../cpArt'
import { useCpAssets } from '../cpAssets'
import { tierNameTr, tierRingColors } from '../guardianNames'
import { tierKey } from '../guardianTiers'
import { GD } from './guardianLook'
import { TierPill } from './TierPill'

const TIER_CARD_W = 110
const TIER_CARD_H = 172

export type GuardianTierCardProps = {
  /** What the two are to each other. */
  title: string
  level: number | undefined
  avatar?: string | null
  name: string
  valueText: string
  /** Over the left edge, for confidants. */
  tag?: string
  /** Below the card, which it makes higher. */
  durationText?: string
  onPress?: () => void
}

/** One relation of a guardian, in the art of its tier. */
export function GuardianTierCard({ durationText, onPress, ...face }: GuardianTierCardProps) {
  const card = (
    <>
      <Face {...face} />
      {durationText !== undefined && (
        <Text numberOfLines={1} style={styles.duration}>
          {durationText}
        </Text>
      )}
    </>
  )
  if (!onPress) return <View style={styles.outer}>{card}</View>
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.outer, pressed && styles.pressed]}>
      {card}
    </Pressable>
  )
}

type FaceProps = Omit<GuardianTierCardProps, 'durationText' | 'onPress'>

function Face({ title, level, avatar, name, valueText, tag }: FaceProps) {
  const t = useText('screens')
  return (
    <CpSlotImage slot={useCardSlot(level)} resizeMode="stretch" placeholder="surface" style={styles.card}>
      <FittingText minScale={0.7} style={[styles.text, styles.title]}>
        {title}
      </FittingText>
      <GradientBox colors={tierRingColors(level)} style={styles.ring}>
        <Avatar uri={avatar} name={name} size={RING - 6} />
      </GradientBox>
      <TierPill level={level} label={tierNameTr(t, level)} style={styles.tier} />
      <Text numberOfLines={1} style={[styles.text, styles.name]}>
        {name}
      </Text>
      <View style={styles.line} />
      <FittingText minScale={0.7} style={[styles.text, styles.value]}>
        {valueText}
      </FittingText>
      {tag && (
        <GradientBox colors={tagColors} {...across} style={styles.tag}>
          <Text allowFontScaling={false} numberOfLines={1} style={styles.tagText}>
            {tag}
          </Text>
        </GradientBox>
      )}
    </CpSlotImage>
  )
}

/** A tier without art of its own borrows the golden card. */
function useCardSlot(level: number | undefined): string {
  const own = `tier_card_${tierKey(level)}`
  return own in useCpAssets() ? own : 'tier_card_gold'
}

const RING = 56
const TOP = 18
const tagColors = ['#ff3f8e', '#ff9a5a'] as const

const styles = StyleSheet.create({
  outer: { width: TIER_CARD_W },
  pressed: { opacity: 0.7 },
  card: { width: TIER_CARD_W, height: TIER_CARD_H, alignItems: 'center', paddingTop: TOP, borderRadius: radius.md },
  text: {
    width: TIER_CARD_W - 2 * spacing.md,
    textAlign: 'center',
    ...onArt,
  },
  title: { ...typography.sm, textAlign: 'center', fontWeight: cpFont.bold },
  ring: { ...circle(RING), marginTop: spacing.xs, alignItems: 'center', justifyContent: 'center' },
  // On the lower edge of the ring.
  tier: { minWidth: 52, marginTop: -10 },
  name: { ...typography.sm, textAlign: 'center', marginTop: spacing.s2, fontWeight: cpFont.medium },
  line: { width: 56, height: StyleSheet.hairlineWidth, marginVertical: spacing.s2, backgroundColor: CP.white80 },
  // No ornament beside it: large numbers needn't shrink as much.
  value: { ...typography.xs, textAlign: 'center', width: TIER_CARD_W - 2 * spacing.sm },
  tag: {
    position: 'absolute',
    top: TOP + typography.sm.lineHeight + spacing.xs,
    left: -spacing.s2,
    maxWidth: 74,
    height: 15,
    justifyContent: 'center',
    paddingHorizontal: spacing.s6,
    borderTopRightRadius: radius.sm,
    borderBottomRightRadius: radius.sm,
  },
  tagText: { ...typography.micro, letterSpacing: 0, textTransform: 'none', color: CP.white },
  duration: { ...typography.xs, paddingTop: spacing.xs, textAlign: 'center', color: GD.sheetTextSoft },
})
