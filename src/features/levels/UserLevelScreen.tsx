import type { LevelTrack } from '@protocol/levels'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppEvents } from '@/core/buses'
import { queryClient } from '@/core/queryClient'
import { useText } from '@/i18n/useText'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { Tabs } from '@/ui/Tabs'
import { colors, palette, radius, spacing } from '@/ui/theme'
import { AnnualMethods } from './AnnualMethods'
import { LevelHero } from './LevelHero'
import { levelKeys, levelsQuery } from './levelsApi'
import { TrackRewards } from './TrackRewards'

/** How far somebody has come, and what their levels bring. */
export function UserLevelScreen() {
  const t = useText('screens')
  const [track, setTrack] = useState<LevelTrack>('wealth')
  const levels = useQuery(levelsQuery)
  useAppEvents({ level_updated: () => void queryClient.invalidateQueries({ queryKey: levelKeys.all }) })

  const refresh = () =>
    queryClient
      .refetchQueries({ queryKey: levelKeys.all, type: 'active' }, { throwOnError: true })
      .catch((error) => dialog.fail(error, { title: t('userLevel.levelDataUnavailable') }))

  return (
    <Screen title={t('userLevel.title')}>
      <View style={styles.tabs}>
        <Tabs
          isInset
          items={[
            { key: 'wealth', label: t('userLevel.tabLifetimeWealth') },
            { key: 'annualWealth', label: t('userLevel.tabAnnualWealth') },
            { key: 'charming', label: t('userLevel.tabCharming') },
          ]}
          value={track}
          onChange={setTrack}
        />
      </View>
      {levels.data ? (
        <RefreshableScroll onRefresh={refresh} contentStyle={styles.content}>
          <LevelHero progress={levels.data[track]} />
          <View style={styles.sheet}>
            {track === 'annualWealth' ? (
              <AnnualMethods />
            ) : (
              <TrackRewards key={track} track={track} level={levels.data[track].currentLevel} />
            )}
          </View>
        </RefreshableScroll>
      ) : (
        <StateView
          query={levels}
          loading={t('userLevel.loadingLevelData')}
          failed={t('userLevel.levelDataUnavailable')}
        />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  tabs: { borderBottomWidth: 1, borderColor: colors.borderLight },
  content: { gap: 0, padding: 0 },
  sheet: {
    minHeight: 420,
    flexGrow: 1,
    gap: spacing.md,
    padding: spacing.lg,
    borderTopLeftRadius: radius.xxl,
    borderTopRightRadius: radius.xxl,
    backgroundColor: palette.glass.soft,
  },
})
