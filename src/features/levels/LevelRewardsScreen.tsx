import { useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { ItemTile } from '@/features/mall/ItemTile'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { colorIdRewards, rewardTitle } from './levelLook'
import type { LevelRewardItem } from './levelRecords'
import { rewardsQuery } from './levelsApi'
import { ColorIdPreview, LockBadge, MissingPicture, rewardLabel, rewardPicture } from './rewardPicture'

/** All that the levels of a track bring of one kind. */
export function LevelRewardsScreen() {
  const t = useText('screens')
  const { track, category, title, currentLevel = 0 } = useRoute().params as RouteParams['LevelRewards']
  const isColorId = category === 'colorId'
  const query = useQuery({ ...rewardsQuery(track), enabled: !isColorId })
  const [chosenId, choose] = useState<string | null>(null)
  const rewards = isColorId ? colorIdRewards(t, currentLevel) : query.data?.[category]
  const chosen = rewards?.find(({ id }) => id === chosenId) ?? rewards?.[0]

  const drawReward = (reward: LevelRewardItem) => (
    <View style={styles.cell}>
      <ItemTile
        isSmall
        picture={rewardPicture(reward)}
        title={isColorId ? `Lv ${reward.unlockLevel}` : rewardTitle(t, reward)}
        label={rewardLabel(t, reward)}
        line={!isColorId && `Lv ${reward.unlockLevel}`}
        corner={
          <View style={styles.corner}>
            <LockBadge isUnlocked={reward.isUnlocked} />
            {!isColorId && <Text style={styles.preview}>{t('userLevel.preview')}</Text>}
          </View>
        }
        isChosen={reward.id === chosen?.id}
        onPress={() => choose(reward.id)}
      />
    </View>
  )

  return (
    <Screen title={title}>
      {chosen && <Preview reward={chosen} />}
      <View style={styles.sheet}>
        <PagedList
          list={wholeList(rewards, isColorId ? nothingToLoad : query, idOfReward)}
          columns={COLUMNS}
          renderItem={drawReward}
          texts={{ failed: t('userLevel.rewardsUnavailable') }}
          empty={<StateView icon="ribbon-outline" title={t('userLevel.none')} text={t('userLevel.noneYet')} />}
          contentStyle={styles.grid}
        />
        <View style={styles.foot}>
          <Button
            label={t('userLevel.howToObtain')}
            onPress={() => go('HowToLevelUp', { track: track === 'charming' ? track : 'wealth' })}
          />
        </View>
      </View>
    </Screen>
  )
}

/** Colours for one's ID are the same for everybody. */
const nothingToLoad = { error: null, isFetching: false, refetch: async () => {} }

const idOfReward = ({ id }: LevelRewardItem) => id

/** The chosen one as it moves. */
function Preview({ reward }: { reward: LevelRewardItem }) {
  const t = useText('screens')
  const film = reward.animationUrl || reward.imageUrl
  return (
    <View style={styles.stage}>
      <View style={styles.thing}>
        {reward.itemType === 'colorId' ? (
          <View style={styles.large}>
            <ColorIdPreview reward={reward} />
          </View>
        ) : film ? (
          <EffectMedia uri={film} loops={0} style={styles.film} />
        ) : (
          <MissingPicture reward={reward} size={60} />
        )}
      </View>
      <Text numberOfLines={1} style={styles.title}>
        {rewardTitle(t, reward)}
      </Text>
      <Text style={reward.isUnlocked ? styles.open : styles.locked}>
        {reward.isUnlocked ? t('userLevel.unlocked') : t('userLevel.unlockAt', { level: reward.unlockLevel })}
      </Text>
    </View>
  )
}

const COLUMNS = 4

const styles = StyleSheet.create({
  stage: { alignItems: 'center', gap: spacing.xs, paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  thing: { width: 96, height: 96, alignItems: 'center', justifyContent: 'center' },
  large: { transform: [{ scale: 1.6 }] },
  film: { width: 86, height: 86 },
  title: { ...typography.h2, color: colors.text },
  open: { ...typography.bodySm, color: colors.success },
  locked: { ...typography.bodySm, color: colors.textSecondary },
  sheet: {
    flex: 1,
    borderTopLeftRadius: radius.xxl,
    borderTopRightRadius: radius.xxl,
    backgroundColor: palette.glass.soft,
  },
  grid: { width: '100%', maxWidth: 600, alignSelf: 'center', padding: spacing.md },
  cell: { flexGrow: 1, padding: spacing.xs },
  corner: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  preview: { ...typography.xs, color: colors.primary },
  foot: { width: '100%', maxWidth: 600, alignSelf: 'center', padding: spacing.lg },
})
