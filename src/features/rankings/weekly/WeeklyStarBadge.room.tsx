/*
 * Adds a badge to rooms that shows the viewer's rank in the weekly contest and leads to its page.
 * Importing the module is enough, since it registers the component in roomBadges as it loads. The
 * badge fetches its own data, again every five minutes while it is mounted, and stays empty until
 * an answer says that the contest is enabled.
 */
import { useQuery } from '@tanstack/react-query'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { isRecord, numberOf } from '@/core/records'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { roomBadges } from '@/features/visit/roomBadges'
import { roomPill } from '@/features/visit/roomPill'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { getWeeklyStarEntrance } from '../rankingsApi'
import { WS_ART } from './starArt'
import { gold } from './starLook'

const LOOK_MS = 300_000

// This works above the declaration because function declarations are hoisted. As a const arrow
// function the component would throw here.
roomBadges.add({ id: 'weeklyStar', order: 10, Component: WeeklyStarBadge })

/** The way from a room to the weekly contest, with the viewer's place in it. */
function WeeklyStarBadge() {
  const t = useText('liveRoom')
  const { data } = useQuery({
    queryKey: ['weeklyStar', 'entrance'],
    // React Query treats undefined from a query function as a failure, so a missing answer becomes
    // null.
    queryFn: async () => (await getWeeklyStarEntrance()) ?? null,
    refetchInterval: LOOK_MS,
  })
  // Loading, a first request that failed and a null answer all end here.
  if (!isRecord(data) || data.enabled !== true) return null
  // Rank 0 means not placed and shows the plain entrance text; rank 7 shows the weeklyStar.top
  // text with 7.
  const rank = numberOf(data.rank)
  const isRanked = rank > 0
  return (
    <Pressable
      role="button"
      hitSlop={10}
      onPress={() => leaveRoomFor('WeeklyStar')}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <View style={[roomPill.badge, isRanked && styles.ranked]}>
        <FrescoImage source={bundledAssetUri(WS_ART.iconTrophy.art)} resizeMode="contain" style={styles.trophy} />
        <Text allowFontScaling={false} numberOfLines={1} style={[roomPill.text, isRanked && styles.rankedText]}>
          {isRanked ? t('weeklyStar.top', { n: rank }) : t('weeklyStar.entrance')}
        </Text>
      </View>
    </Pressable>
  )
}

const YELLOW = '#fffb0d'

const styles = StyleSheet.create({
  ranked: { borderWidth: 1, borderColor: YELLOW, backgroundColor: gold.line },
  pressed: { opacity: 0.6 },
  trophy: { width: 14, height: 14 },
  rankedText: { color: YELLOW },
})
