import { Pressable, StyleSheet, Text, View } from 'react-native'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { GamePicture } from './GamePicture'
import { PlayPill } from './PlayPill'
import type { Game } from './readGames'

/** How many can play. The service doesn't say. */
const players: Record<string, string> = {
  jackaroo: '2-4',
  ludoparty: '2-4',
  ballsession: '2-4',
  carrom2: '2-4',
  dominolink: '2-4',
  melonmerge2: '2-10',
  yummycrush2: '2-8',
  crazypeck: '2-4',
  kano: '2-6',
  chillchess: '2',
}

type FunGameCardProps = { game: Game; busy: boolean; disabled: boolean; onPlay: () => void }

/** A game for everybody in a room. */
export function FunGameCard({ game, busy, disabled, onPlay }: FunGameCardProps) {
  const color = game.color ?? palette.cyan.base
  const count = players[game.id]
  return (
    <Pressable
      role="button"
      aria-label={game.label}
      aria-busy={busy}
      disabled={disabled}
      onPress={onPlay}
      style={({ pressed }) => [styles.place, pressed && styles.pressed, disabled && !busy && styles.waiting]}
    >
      <GradientBox
        colors={[withAlpha(color, 0.4), colors.background]}
        style={[styles.card, { borderColor: withAlpha(color, 0.47) }]}
      >
        <View style={styles.frame}>
          <GamePicture game={game} iconSize={48} color={color} style={styles.picture} />
          {count && (
            <View style={styles.players}>
              <Icon name="people" size={12} color={colors.white} />
              <Text style={styles.count}>{count}</Text>
            </View>
          )}
        </View>
        <Text numberOfLines={2} style={styles.label}>
          {game.label}
        </Text>
        <PlayPill busy={busy} />
      </GradientBox>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  place: { width: '50%', paddingHorizontal: spacing.s6 },
  pressed: { opacity: 0.85, transform: [{ scale: 0.98 }] },
  waiting: { opacity: 0.5 },
  card: {
    flexGrow: 1,
    alignItems: 'center',
    gap: spacing.sm,
    padding: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.lg,
  },
  frame: {
    width: '100%',
    aspectRatio: 103 / 76,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    overflow: 'hidden',
    backgroundColor: palette.overlay.soft,
  },
  picture: { width: '100%', height: '100%' },
  players: {
    position: 'absolute',
    top: spacing.s6,
    right: spacing.s6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.s2,
    borderRadius: radius.pill,
    backgroundColor: palette.overlay.strong,
  },
  count: { ...typography.xs, fontWeight: typography.weight.bold, color: colors.white },
  label: {
    ...typography.body,
    flexGrow: 1,
    fontWeight: typography.weight.semibold,
    color: colors.text,
    textAlign: 'center',
  },
})
