import type { GameHistoryRow } from '@protocol/wallet'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'
import { useLanguage, useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { CoinAmount } from './CoinAmount'
import { fmt, hasWon, infoOf, mult, nameOf } from './games'

type DetailProps = { game: GameHistoryRow; t: Translate<'screens'>; language: string }

/** The figures that belong to a game's kind, and what it paid. */
export function GameDetail({ game }: { game: GameHistoryRow }) {
  const t = useText('screens')
  const language = useLanguage()
  const { kind = '', win = 0 } = game
  const Kind = kinds.get(kind) ?? Spin
  return (
    <View style={styles.detail}>
      <Kind game={game} t={t} language={language} />
      <Line label={t(kind === 'table' ? 'gameHistory.prize' : 'gameHistory.win')}>
        <Text style={win > 0 && styles.won}>
          <Amount value={win} />
        </Text>
      </Line>
    </View>
  )
}

function Round({ game, t, language }: DetailProps) {
  const { result, presses } = game
  const picks = recordsIn(game.picks)
  const outcome = nameOf(result?.name, language)
  return (
    <>
      {outcome !== '' && (
        <Line label={t('gameHistory.result')}>
          <Text style={styles.outcome}>
            {outcome}
            {result?.odds ? `  ${mult(result.odds)}` : ''}
          </Text>
        </Line>
      )}
      <Line label={t('gameHistory.bet')}>
        {joined(presses ? t('gameHistory.presses', { count: presses }) : false, `${t('gameHistory.total')} `)}
        <Amount value={game.bet} />
      </Line>
      {picks.length > 0 && (
        <View style={styles.picks}>
          {picks.map((pick, i) => {
            const won = hasWon(pick, game, language) && styles.wonPick
            return (
              // Their order never changes.
              <Text key={i} numberOfLines={1} style={[styles.pick, won]}>
                {nameOf(pick.name, language)}
                {'  '}
                <Text style={[styles.stake, won && styles.wonStake]}>{fmt(pick.amount)}</Text>
              </Text>
            )
          })}
        </View>
      )}
    </>
  )
}

function Spin({ game, t }: DetailProps) {
  const factor = infoOf(game, 'mult')
  return (
    <Line label={t('gameHistory.bet')}>
      {game.free === true ? (
        t('gameHistory.freeSpin')
      ) : (
        <>
          <Amount value={game.bet} />
          {factor !== undefined && `  ${mult(factor)}`}
        </>
      )}
    </Line>
  )
}

function Session({ game, t }: DetailProps) {
  const shots = infoOf(game, 'shots')
  const kills = infoOf(game, 'kills')
  return (
    <>
      <Line label={t('gameHistory.play')}>
        {joined(
          shots !== undefined && t('gameHistory.shots', { count: shots }),
          kills !== undefined && t('gameHistory.kills', { count: kills }),
        )}
      </Line>
      <Bet game={game} t={t} />
    </>
  )
}

function Crash({ game, t }: DetailProps) {
  const cashout = infoOf(game, 'cashout')
  const crash = infoOf(game, 'crash')
  return (
    <>
      <Line label={t('gameHistory.result')}>
        {joined(
          cashout === undefined ? t('gameHistory.noCashout') : `${t('gameHistory.cashout')} ${mult(cashout)}`,
          crash !== undefined && `${t('gameHistory.crash')} ${mult(crash)}`,
        )}
      </Line>
      <Bet game={game} t={t} />
    </>
  )
}

function Table({ game, t }: DetailProps) {
  const players = infoOf(game, 'players')
  return (
    <Line label={t('gameHistory.entry')}>
      <Amount value={game.bet} />
      {players !== undefined && ` · ${t('gameHistory.players', { count: players })}`}
    </Line>
  )
}

const kinds = new Map([
  ['round', Round],
  ['session', Session],
  ['crash', Crash],
  ['table', Table],
])

const joined = (...parts: (string | false)[]) => parts.filter(Boolean).join(' · ')

const Bet = ({ game, t }: Pick<DetailProps, 'game' | 't'>) => (
  <Line label={t('gameHistory.bet')}>
    <Amount value={game.bet} />
  </Line>
)

/** Whole coins, with their sign. */
const Amount = ({ value }: { value?: number }) => <CoinAmount size={12} value={Math.round(value ?? 0)} />

const Line = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.line}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{children}</Text>
  </View>
)

const styles = StyleSheet.create({
  detail: { gap: spacing.s6 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.md },
  label: { ...typography.sm, color: colors.textSecondary },
  value: { ...typography.sm, flexShrink: 1, textAlign: 'right', color: colors.text },
  won: { color: palette.cyan.light, fontWeight: typography.weight.semibold },
  outcome: {
    fontWeight: typography.weight.semibold,
    paddingHorizontal: spacing.sm,
    paddingVertical: 1,
    borderRadius: radius.pill,
    color: colors.gold,
    backgroundColor: withAlpha(colors.gold, 0.12),
  },
  picks: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.s6 },
  pick: {
    ...typography.xs,
    maxWidth: '100%',
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.s2,
    borderWidth: 1,
    borderColor: colors.borderLight,
    borderRadius: radius.pill,
    color: colors.textSecondary,
    backgroundColor: palette.glass.soft,
  },
  wonPick: { color: colors.gold, borderColor: colors.gold, backgroundColor: withAlpha(colors.gold, 0.12) },
  stake: { fontWeight: typography.weight.semibold, color: colors.text },
  wonStake: { color: colors.gold },
})
