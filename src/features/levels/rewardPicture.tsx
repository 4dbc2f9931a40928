import type { ReactElement } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { swatchOfLevel } from '@/features/people/colorIds'
import type { Translate } from '@/i18n/textTypes'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { rewardTitle } from './levelLook'
import type { LevelRewardItem } from './levelRecords'

/** What stands on a reward's card: its still, if it has one. */
export function rewardPicture(reward: LevelRewardItem): string | ReactElement {
  if (reward.itemType === 'colorId') return <ColorIdPreview reward={reward} />
  return reward.imageUrl || reward.animationUrl || <MissingPicture reward={reward} size={30} />
}

/** "ID" in the colours that this level brings; pale as long as it is out of reach. */
export function ColorIdPreview({ reward: { unlockLevel, isUnlocked } }: { reward: LevelRewardItem }) {
  const swatch = swatchOfLevel(unlockLevel)
  if (!swatch) return null
  return (
    <GradientBox
      colors={isUnlocked ? swatch.colors : swatch.lockedColors}
      start={{ x: 0, y: 0.3 }}
      end={{ x: 1, y: 0.8 }}
      style={styles.pill}
    >
      <Text style={[styles.id, { color: isUnlocked ? swatch.labelColor : swatch.lockedLabelColor }]}>ID</Text>
    </GradientBox>
  )
}

export function MissingPicture({ reward: { itemType, isUnlocked }, size }: { reward: LevelRewardItem; size: number }) {
  const name = itemType === 'car' ? 'car-sport' : 'aperture'
  return <Icon name={name} size={size} color={isUnlocked ? colors.primary : colors.textMuted} />
}

/** "Golden Laurel, Lv 60, Locked" */
export const rewardLabel = (t: Translate<'screens'>, reward: LevelRewardItem): string =>
  [
    rewardTitle(t, reward),
    `${t('userLevel.level')} ${reward.unlockLevel}`,
    t(reward.isUnlocked ? 'userLevel.unlocked' : 'userLevel.locked'),
  ].join(', ')

type LockBadgeProps = Pick<LevelRewardItem, 'isUnlocked'> & Partial<Pick<LevelRewardItem, 'isClaimed'>>

export function LockBadge({ isUnlocked, isClaimed }: LockBadgeProps) {
  const icon = !isUnlocked ? 'lock-closed' : isClaimed ? 'checkmark' : 'lock-open'
  return (
    <View style={[styles.badge, { backgroundColor: isUnlocked ? colors.success : colors.error }]}>
      <Icon name={icon} size={10} color={colors.white} />
    </View>
  )
}

const styles = StyleSheet.create({
  // Its card has a badge in the corner above.
  pill: {
    width: 56,
    height: 26,
    marginTop: spacing.lg,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
  id: { ...typography.body, fontWeight: typography.weight.extrabold },
  badge: { width: 18, height: 18, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
})
