import type { GameHistoryRow } from '@protocol/wallet'
import { StyleSheet, Text, View } from 'react-native'
import { useLanguage, useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { GameDetail } from './GameDetail'
import { fmt, formatWhen, iconOf, nameOf, netOf } from './games'
import { SignedPill } from './SignedPill'

/** One played game. */
export function GameCard({ game }: { game: GameHistoryRow }) {
  const t = useText('screens')
  const language = useLanguage()
  const net = netOf(game)
  const hasNumber = game.kind === 'round' || game.kind === 'crash'

  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <View style={styles.tile}>
          <Icon name={iconOf(game)} size={20} color={colors.primary} />
        </View>
        <View style={styles.titles}>
          <Text numberOfLines={1} style={styles.name}>
            {nameOf(game.gameName, language) || '—'}
          </Text>
          <Text style={styles.when}>
            {hasNumber && `${t('gameHistory.round', { no: game.roundNo ?? '—' })} · `}
            {formatWhen(game.at, language)}
          </Text>
        </View>
        <SignedPill sign={net}>{fmt(Math.abs(net))}</SignedPill>
      </View>
      <GameDetail game={game} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.md,
    marginBottom: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  top: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  tile: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    backgroundColor: colors.primaryFade,
  },
  titles: { flex: 1, gap: spacing.s2 },
  name: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  when: { ...typography.xs, color: colors.textMuted },
})
