import type { BroadcasterDashboard } from '@protocol/creator'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { useSessionUser } from '@/core/session'
import { Avatar } from '@/features/people/Avatar'
import { BeanAmount } from '@/features/wallet/BeanAmount'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { FittingText } from '@/ui/text/FittingText'
import { colors, diagonal, palette, radius, spacing, typography } from '@/ui/theme'

type EarningsCardProps = { dashboard: BroadcasterDashboard; onDetails: () => void }

/** What creators show at home: who they are, and what this month has brought. */
export function EarningsCard({ dashboard, onDetails }: EarningsCardProps) {
  const t = useText('screens')
  const { earnings } = dashboard
  return (
    <GradientBox colors={sky} {...diagonal} style={styles.card}>
      <Who {...dashboard} />
      <View>
        <Text style={styles.caption}>{t('creatorHub.broadcaster.thisMonth')}</Text>
        <FittingText minScale={0.5} style={styles.month}>
          <BeanAmount value={earnings?.thisMonth?.usd} size={32} color={palette.gold.light} />
        </FittingText>
        <Text style={styles.diamonds}>💎 {formatNumber(earnings?.thisMonth?.diamonds)}</Text>
      </View>
      <View style={styles.foot}>
        <View style={styles.today}>
          <Text style={styles.caption}>{t('creatorHub.broadcaster.today')}</Text>
          <FittingText minScale={0.6} style={styles.day}>
            <BeanAmount value={earnings?.today?.usd} size={18} />
            <Text> 💎 {formatNumber(earnings?.today?.diamonds)}</Text>
          </FittingText>
        </View>
        <Pressable
          role="button"
          hitSlop={spacing.sm}
          onPress={onDetails}
          style={({ pressed }) => [styles.link, pressed && styles.pressed]}
        >
          <Text style={styles.linkText}>{t('creatorHub.broadcaster.viewEarningDetails')}</Text>
          <Icon name="chevron-forward" size={16} color={colors.white} />
        </Pressable>
      </View>
    </GradientBox>
  )
}

function Who({ level, agencySummary }: BroadcasterDashboard) {
  const t = useText('screens')
  const name = useSessionUser((user) => user?.username)
  const picture = useSessionUser((user) => user?.profilePicture)
  const playerId = useSessionUser((user) => user?.playerId)
  return (
    <View style={styles.who}>
      <Avatar uri={picture} name={name || 'B'} size={52} />
      <View style={styles.lines}>
        <Text numberOfLines={1} style={styles.name}>
          {name || '-'}
        </Text>
        <Text style={styles.caption}>UID: {playerId || '—'}</Text>
        <View style={styles.chips}>
          {level?.current?.name && <Text style={styles.chip}>{level.current.name}</Text>}
          {agencySummary && (
            <Text numberOfLines={1} style={styles.chip}>
              {agencySummary.agencyName || t('creatorHub.broadcaster.noAgency')}
            </Text>
          )}
        </View>
      </View>
    </View>
  )
}

const sky = [palette.bg500, palette.bg700, palette.magenta.deep] as const
const styles = StyleSheet.create({
  card: {
    gap: spacing.md,
    padding: spacing.lg,
    borderWidth: 1,
    borderColor: palette.glass.edge,
    borderRadius: radius.xl,
    shadowColor: palette.magenta.deep,
    shadowOpacity: 0.35,
    shadowRadius: 18,
    shadowOffset: { width: 0, height: 6 },
  },
  who: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  lines: { flex: 1, gap: 2 },
  name: { ...typography.h2, color: colors.white },
  caption: { ...typography.sm, alignSelf: 'flex-start', color: colors.textSecondary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
  chip: {
    ...typography.xs,
    maxWidth: '100%',
    paddingHorizontal: spacing.sm,
    paddingVertical: 2,
    overflow: 'hidden',
    borderRadius: radius.pill,
    color: colors.white,
    backgroundColor: palette.glass.edge,
  },
  month: { ...typography.display1, color: colors.white },
  diamonds: { ...typography.body, color: colors.white },
  foot: { flexDirection: 'row', alignItems: 'flex-end', gap: spacing.sm },
  today: { flex: 1 },
  day: { ...typography.h3, color: colors.white },
  link: { flexDirection: 'row', alignItems: 'center', minHeight: 32, flexShrink: 1 },
  linkText: { ...typography.sm, flexShrink: 1, fontWeight: typography.weight.bold, color: colors.white },
  pressed: { opacity: 0.7 },
})
