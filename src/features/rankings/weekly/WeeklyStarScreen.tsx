/*
 * Shows the weekly contest over its background, or a message in its place. The open view is held
 * here because the page and both ways back share it: from the rules or rewards, back leads to the
 * ranking first, and only from there out of the screen. The contest's query decides whether the
 * page or a message is drawn.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFocusBackHandler } from '@/core/pages/useFocusBackHandler'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { IconButton } from '@/ui/IconButton'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { StateView } from '@/ui/StateView'
import { palette, radius, spacing } from '@/ui/theme'
import { WS_ART, WS_PAGE } from './starArt'
import { useContest } from './useContest'
import type { StarView } from './WeeklyHero'
import { WeeklyStarPage } from './WeeklyStarPage'

/** The week's contest: who gives and who gets most of its gifts. */
export function WeeklyStarScreen() {
  const t = useText('liveRoom')
  const navigation = useNavigation()
  // Null is a successful answer without a contest, while undefined means that none has arrived,
  // because it is loading or failed. A later refetch that fails keeps the former contest in data,
  // so the page stays.
  const contest = useContest()
  const [view, setView] = useState<StarView>('board')

  const isBoard = view === 'board'
  const showBoard = () => setView('board')
  // True marks the press as handled. On the ranking it gives false, and the usual step back takes
  // place.
  useFocusBackHandler(() => {
    if (!isBoard) showBoard()
    return !isBoard
  })

  // The way back comes last so that it lies above the page, and outside the conditions so that one
  // can also leave while the contest loads or fails.
  return (
    <View style={styles.page}>
      <FrescoImage source={bundledAssetUri(WS_ART.bg.art)} style={[styles.sky, { aspectRatio: WS_ART.bg.ratio }]} />
      {contest.data && <WeeklyStarPage contest={contest.data} load={contest} view={view} onView={setView} />}
      {contest.data === null && <StateView icon="trophy-outline" title={t('weeklyStar.disabled')} />}
      {contest.data === undefined && <StateView query={contest} failed={t('weeklyStar.loadFailed')} />}
      <WayBack onPress={isBoard ? navigation.goBack : showBoard} />
    </View>
  )
}

/** Lies above what scrolls, which passes under the phone's own bar. */
function WayBack({ onPress }: { onPress: () => void }) {
  const t = useText('common')
  const { top } = useSafeAreaInsets()
  // The strip spans the whole width, but box-none lets touches beside the button reach the list
  // under it.
  return (
    <View style={styles.top}>
      <View style={[styles.shade, { height: top }]} />
      <View style={styles.back}>
        <IconButton isPlain icon="chevron-back" label={t('buttons.back')} onPress={onPress} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: WS_PAGE },
  sky: { position: 'absolute', top: 0, left: 0, right: 0 },
  top: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  shade: { backgroundColor: palette.overlay.medium, pointerEvents: 'none' },
  back: {
    alignSelf: 'flex-start',
    margin: spacing.sm,
    borderRadius: radius.pill,
    backgroundColor: palette.overlay.medium,
  },
})
