import { useQuery } from '@tanstack/react-query'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { ItemTile } from '@/features/mall/ItemTile'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { colorIdRewards, rewardTitle } from './levelLook'
import type { LevelRewardItem, LevelRewardSet, RewardCategory } from './levelRecords'
import { rewardsQuery } from './levelsApi'
import { LockBadge, rewardLabel, rewardPicture } from './rewardPicture'

type TrackRewardsProps = { track: RouteParams['HowToLevelUp']['track']; level: number }

/** The first of what the levels of a track bring. */
export function TrackRewards({ track, level }: TrackRewardsProps) {
  const t = useText('screens')
  const query = useQuery(rewardsQuery(track))
  return (
    <>
      <Text role="heading" style={styles.heading}>
        {t('userLevel.rewards')}
      </Text>
      {query.data ? (
        <Sections rewards={query.data} track={track} level={level} />
      ) : (
        <StateView query={query} failed={t('userLevel.rewardsUnavailable')} />
      )}
      <Button kind="outline" label={t('userLevel.howToLevelUp')} onPress={() => go('HowToLevelUp', { track })} />
    </>
  )
}

function Sections({ rewards, track, level }: TrackRewardsProps & { rewards: LevelRewardSet }) {
  const t = useText('screens')
  if (track === 'charming' && Object.values(rewards).every(({ length }) => length === 0)) {
    return <StateView icon="star-outline" title={t('userLevel.noRewardAvailable')} />
  }
  // Those that somebody has come first.
  const colorIds = [...colorIdRewards(t, level)].sort((a, b) => Number(b.isUnlocked) - Number(a.isUnlocked))
  const open = (category: RewardCategory, title: string) =>
    go('LevelRewards', { track, category, title, ...(category === 'colorId' && { currentLevel: level }) })
  return (
    <>
      <Section
        title={t('userLevel.categoryCarTitle')}
        empty={t('userLevel.categoryCarEmpty')}
        rewards={rewards.car}
        onMore={(title) => open('car', title)}
      />
      <Section
        title={t('userLevel.categoryFrameTitle')}
        empty={t('userLevel.categoryFrameEmpty')}
        rewards={rewards.frame}
        onMore={(title) => open('frame', title)}
      />
      <Section
        title={t('userLevel.categoryColorIdTitle')}
        empty={t('userLevel.categoryColorIdEmpty')}
        rewards={colorIds}
        onMore={(title) => open('colorId', title)}
      />
    </>
  )
}

type SectionProps = {
  title: string
  empty: string
  rewards: readonly LevelRewardItem[]
  onMore: (title: string) => void
}

function Section({ title, empty, rewards, onMore }: SectionProps) {
  const t = useText('screens')
  return (
    <View style={styles.section}>
      <View style={styles.top}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {rewards.length > 0 && (
          <Pressable
            role="button"
            aria-label={`${title}: ${t('userLevel.more')}`}
            hitSlop={spacing.md}
            onPress={() => onMore(title)}
            style={({ pressed }) => [styles.more, pressed && styles.pressed]}
          >
            <Text style={styles.moreText}>{t('userLevel.more')}</Text>
            <Icon name="chevron-forward" size={14} color={colors.primary} />
          </Pressable>
        )}
      </View>
      {rewards.length > 0 ? (
        <View style={styles.row}>
          {places.map((place) => (
            <View key={place} style={styles.place}>
              {rewards[place] && <RewardCard reward={rewards[place]} />}
            </View>
          ))}
        </View>
      ) : (
        <View style={styles.empty}>
          <Icon name="ribbon-outline" size={24} color={colors.textMuted} />
          <Text style={styles.emptyText}>{empty}</Text>
        </View>
      )}
    </View>
  )
}

/** Fewer rewards leave the other places free. */
const places = [0, 1, 2, 3]

function RewardCard({ reward }: { reward: LevelRewardItem }) {
  const t = useText('screens')
  const { isUnlocked, unlockLevel } = reward
  const level = `${t('userLevel.level')} ${unlockLevel}`
  const isColorId = reward.itemType === 'colorId'
  return (
    <View style={[styles.card, !isUnlocked && styles.locked]}>
      <ItemTile
        isSmall
        picture={rewardPicture(reward)}
        title={!isColorId ? rewardTitle(t, reward) : isUnlocked ? t('userLevel.unlocked') : level}
        label={rewardLabel(t, reward)}
        line={!isColorId && level}
        corner={<LockBadge {...reward} />}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  heading: { ...typography.h3, color: colors.text },
  section: { gap: spacing.sm },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.textSecondary },
  more: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  moreText: { ...typography.bodySm, color: colors.primary },
  row: { flexDirection: 'row', gap: spacing.sm },
  place: { flex: 1 },
  card: { flexGrow: 1 },
  locked: { opacity: 0.72 },
  empty: { alignItems: 'center', gap: spacing.xs, paddingVertical: spacing.lg },
  emptyText: { ...typography.bodySm, color: colors.textMuted },
})
