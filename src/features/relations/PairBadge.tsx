/*
 * Shows how close the viewer is to one person, as a pressable icon with the points under it. Both
 * come from the pair status query, and the badge draws nothing until the answer holds a bond or
 * some points.
 */
import { useQuery } from '@tanstack/react-query'
import { Pressable, StyleSheet, Text } from 'react-native'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { radius, spacing, typography } from '@/ui/theme'
import { CP, cpFont, friendlyPointIconForLevel } from './cpArt'
import { pairStatusQuery } from './relationQueries'

/** People look at the same few cards again and again. */
const KEPT_MS = 60_000

/** How close the viewer and that person are. Nothing for strangers. */
export function PairBadge({ userId, onPress }: { userId: string; onPress: () => void }) {
  const t = useText('screens')
  // The two times stand after the spread so that they win over whatever pairStatusQuery sets.
  const { data } = useQuery({ ...pairStatusQuery(userId), staleTime: KEPT_MS, gcTime: KEPT_MS })
  // Points may be missing or come as text: "1500" gives 1500, while undefined gives NaN, which
  // turns into 0.
  const points = Number(data?.points) || 0
  // A bonded pair keeps its badge even at 0 points. Without data both conditions hold, so nothing
  // shows while loading.
  if (data?.status !== 'bonded' && points <= 0) return null
  return (
    <Pressable
      role="button"
      aria-label={`${t('cpCenter.fpCaption')}: ${points}`}
      onPress={onPress}
      style={({ pressed }) => [styles.badge, pressed && styles.pressed]}
    >
      <FrescoImage source={friendlyPointIconForLevel(data?.level)} resizeMode="contain" style={styles.icon} />
      <Text numberOfLines={1} style={styles.points}>
        {grouped(points)}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  badge: { minWidth: 40, alignItems: 'center' },
  icon: { width: 32, height: 32 },
  // Over the foot of the heart.
  points: {
    ...typography.xs,
    marginTop: -spacing.xs,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.pill,
    overflow: 'hidden',
    fontWeight: cpFont.bold,
    color: CP.white,
    backgroundColor: CP.pink,
  },
  pressed: { opacity: 0.6 },
})
