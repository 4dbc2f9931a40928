import type { Ludo106ResultItem } from '@protocol/ludo'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, spacing, typography } from '@/ui/theme'
import { IMG } from '../ludoAssets'
import { ludoColors } from '../ludoColors'
import type { LudoPlayer } from '../ludoState'
import { ButtonPair } from './ButtonPair'
import { OverlayCard } from './OverlayCard'
import { ResultRow, resultColumns } from './ResultRow'

type ResultOverlayProps = {
  items: readonly Ludo106ResultItem[]
  players: readonly LudoPlayer[]
  myUid: string
  onAgain: () => void
  onExit: () => void
}

/** How a game has ended. Only its buttons lead on. */
export function ResultOverlay({ items, players, myUid, onAgain, onExit }: ResultOverlayProps) {
  const t = useText('screens')
  const won = items.find(({ uid }) => uid === myUid)?.reward ?? 0
  const byRank = [...items].sort((one, other) => one.rank - other.rank)
  return (
    <OverlayCard title={t('ludo106.title')} banner={won > 0 ? IMG.gameOver : IMG.gameOverLose}>
      {won > 0 && (
        <View style={styles.won}>
          <FrescoImage source={IMG.coin} style={styles.coin} />
          <Text style={styles.wonText}>{t('ludo106.youWon', { coins: short(won, 'stake') })}</Text>
        </View>
      )}
      <View style={[resultColumns.row, styles.head]}>
        <View style={resultColumns.badge} />
        <Text style={[styles.caption, styles.player, resultColumns.player]}>{t('ludo106.result.player')}</Text>
        <Text style={[styles.caption, resultColumns.number]}>{t('ludo106.result.kicks')}</Text>
        <Text style={[styles.caption, resultColumns.number]}>{t('ludo106.result.reward')}</Text>
      </View>
      <ScrollView style={styles.list} contentContainerStyle={styles.rows}>
        {byRank.map((item) => (
          <ResultRow
            key={item.uid}
            item={item}
            player={players.find(({ uid }) => uid === item.uid)}
            isMe={item.uid === myUid}
          />
        ))}
      </ScrollView>
      <Text style={styles.hint}>{t('ludo106.result.kickHint')}</Text>
      <ButtonPair
        left={{ label: t('ludo106.exit'), onPress: onExit }}
        right={{ label: t('ludo106.playAgain'), onPress: onAgain }}
      />
    </OverlayCard>
  )
}

const styles = StyleSheet.create({
  won: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  coin: { width: 32, height: 32 },
  wonText: { ...typography.h1, fontWeight: typography.weight.extrabold, color: ludoColors.gold },
  head: { marginBottom: -spacing.sm },
  caption: { ...typography.caption, color: colors.textSecondary },
  player: { textAlign: 'left' },
  list: { flexGrow: 0 },
  // Else the edge of a row is cut where its width is no whole number.
  rows: { gap: spacing.s6, padding: 1 },
  hint: { ...typography.caption, color: colors.textSecondary, textAlign: 'center', marginTop: -spacing.xs },
})
