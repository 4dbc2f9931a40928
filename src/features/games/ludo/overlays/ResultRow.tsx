import type { Ludo106ResultItem } from '@protocol/ludo'
import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { avatarUri } from '../l106'
import { IMG } from '../ludoAssets'
import { ludoColors } from '../ludoColors'
import type { LudoPlayer } from '../ludoState'

type ResultRowProps = { item: Ludo106ResultItem; player?: LudoPlayer; isMe: boolean }

export function ResultRow({ item, player, isMe }: ResultRowProps) {
  const t = useText('screens')
  const { rank, reward = 0, kickNum = 0, kickedNum = 0, isBot } = item
  return (
    <View style={[resultColumns.row, styles.row, isMe && styles.mine]}>
      <Badge rank={rank} hasPrize={reward > 0} />
      <View style={[resultColumns.player, styles.player]}>
        <FrescoImage
          source={{ uri: avatarUri(player?.avatar) }}
          fallbackSource={IMG.defaultAvatar}
          style={styles.avatar}
        />
        <View style={styles.names}>
          <Text numberOfLines={isBot ? 1 : 2} style={styles.name}>
            {localizeHiddenName(player?.name) || '—'}
          </Text>
          {isBot && <Text style={styles.robot}>{t('ludo106.robot')}</Text>}
        </View>
      </View>
      <Text style={[styles.number, resultColumns.number]}>
        {kickNum} / {kickedNum}
      </Text>
      <View style={[resultColumns.number, styles.reward]}>
        <FrescoImage source={IMG.coin} style={styles.coin} />
        <FittingText minScale={0.7} style={[styles.number, reward > 0 && styles.won]}>
          {short(reward, 'stake')}
        </FittingText>
      </View>
    </View>
  )
}

function Badge({ rank, hasPrize }: { rank: number; hasPrize: boolean }) {
  const trophy = rank === 1 ? IMG.trophyGold : IMG.trophySilver
  return (
    <View style={resultColumns.badge}>
      <FrescoImage source={hasPrize ? trophy : IMG.loseBadge} resizeMode="contain" style={styles.trophy} />
      {hasPrize && <Text style={styles.rank}>{rank}</Text>}
    </View>
  )
}

const BADGE = 36

/** Shared with the line above the rows. */
export const resultColumns = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: spacing.s6 },
  badge: { width: BADGE, marginRight: spacing.xs },
  player: { flex: 1.6 },
  number: { flex: 1, textAlign: 'center' },
})

const styles = StyleSheet.create({
  row: {
    minHeight: 46,
    borderWidth: 1,
    borderColor: colors.transparent,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  mine: { borderColor: ludoColors.gold, backgroundColor: 'rgba(255,200,80,0.22)' },
  trophy: { width: BADGE, height: BADGE },
  // On the round field of the trophy.
  rank: {
    ...typography.sm,
    position: 'absolute',
    top: BADGE * 0.13,
    width: BADGE,
    fontWeight: typography.weight.extrabold,
    color: colors.white,
    textAlign: 'center',
  },
  player: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  avatar: circle(30),
  names: { flex: 1 },
  name: { ...typography.caption, fontWeight: typography.weight.semibold, color: colors.text },
  robot: { ...typography.xs, color: colors.textSecondary },
  number: { ...typography.body, fontWeight: typography.weight.bold, color: colors.text },
  reward: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.xs },
  coin: { width: 16, height: 16 },
  won: { color: ludoColors.gold },
})
