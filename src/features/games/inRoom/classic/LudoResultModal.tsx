import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { DOUBLE_TAP_MS } from '@/ui/sheets/pressShield'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { type LudoPlay, markOf, playsIn } from './ludoPlays'

type LudoResultModalProps = {
  visible: boolean
  /** As the page of the game says it. */
  data: object
  myPlayerId: string
  /** They may end the table. */
  isHost: boolean
  onEndTable?: () => void
  onClose: () => void
}

/** Who has won a match of classic Ludo. */
export function LudoResultModal({ visible, data, myPlayerId, isHost, onEndTable, onClose }: LudoResultModalProps) {
  const t = useText('liveRoom')
  // It comes by itself, over the game that they play.
  const isReady = useReady(DOUBLE_TAP_MS)
  const plays = playsIn(data)
  const mine = plays.find(({ id }) => id === myPlayerId)
  const title = t(`classicLudo.result.${!mine ? 'over' : mine.hasWon ? 'won' : 'lost'}`)
  const end = () => {
    onEndTable?.()
    onClose()
  }
  return (
    <Sheet
      visible={visible}
      kind="card"
      label={title}
      footer={
        <View collapsable={false} style={[styles.buttons, !isReady && styles.resting]}>
          {isHost && (
            <View style={styles.button}>
              <Button kind="quiet" label={t('classicLudo.close')} onPress={end} />
            </View>
          )}
          <View style={styles.button}>
            <Button label={t('common:buttons.back')} onPress={onClose} />
          </View>
        </View>
      }
      onClose={onClose}
    >
      <Text role="heading" style={[styles.title, mine?.hasWon && styles.gold]}>
        {title}
      </Text>
      {mine && mine.coins > 0 && (
        <Text style={[styles.prize, styles.gold]}>+{t('classicLudo.coins', { coins: mine.coins })}</Text>
      )}
      <View style={styles.rows}>
        {plays.map((play) => (
          <PlayRow key={play.id} play={play} isMine={play === mine} />
        ))}
      </View>
    </Sheet>
  )
}

function PlayRow({ play, isMine }: { play: LudoPlay; isMine: boolean }) {
  const t = useText('liveRoom')
  const { id, avatar, coins, kills, name, place } = play
  return (
    <View style={[styles.row, isMine && styles.mine]}>
      <Text style={styles.mark}>{markOf(place)}</Text>
      <Avatar uri={avatar} size={36} fallback="glyph" />
      <View style={styles.words}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.name, isMine && styles.gold]}>
            {name ? localizeHiddenName(name) : t('classicLudo.player', { id })}
          </Text>
          {isMine && <Text style={[styles.you, styles.gold]}> {t('classicLudo.you')}</Text>}
        </View>
        {kills > 0 && <Text style={styles.kills}>{t('classicLudo.captures', { count: kills })}</Text>}
      </View>
      <Text style={[styles.coins, coins > 0 && styles.won]}>{coins > 0 ? `+${coins}` : '—'}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  title: { ...typography.display2, marginTop: spacing.md, color: colors.text, textAlign: 'center' },
  prize: { ...typography.h2, textAlign: 'center' },
  gold: { color: colors.goldLight },
  rows: { gap: spacing.sm, marginTop: spacing.lg },
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s10,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderColor: colors.transparent,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  mine: { borderColor: colors.gold, backgroundColor: 'rgba(255,200,80,0.16)' },
  mark: { ...typography.xl, minWidth: 26, color: colors.text, textAlign: 'center' },
  words: { flex: 1 },
  line: { flexDirection: 'row' },
  name: { ...typography.body, flexShrink: 1, fontWeight: typography.weight.semibold, color: colors.text },
  you: { ...typography.body, flexShrink: 0, fontWeight: typography.weight.semibold },
  kills: { ...typography.sm, color: colors.textSecondary },
  coins: { ...typography.body, fontWeight: typography.weight.bold, color: colors.textMuted },
  won: { color: colors.success },
  buttons: { flexDirection: 'row', gap: spacing.sm },
  resting: { pointerEvents: 'none' },
  button: { flex: 1 },
})
