/*
 * Draws the notices that replace a game or lie over it. GameTrouble looks up its icon and words by
 * `kind` and offers just the buttons it has been given handlers for. SlowGame is a card above a
 * page that goes on loading, so it always offers to reload.
 */
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import type { IconName } from '@/ui/Icon'
import { StateView } from '@/ui/StateView'
import { colors, radius, shadows, spacing, typography } from '@/ui/theme'

/**
 * Spread onto a Button, so the fields have to be named like its props.
 */
type Way = { label: string; onPress: () => void }

/**
 * The keys of this table are the kinds that GameTrouble accepts, so a new entry is a new kind at
 * once. `as const` keeps the text keys as literal types, and `satisfies` checks the icon names
 * without widening them.
 */
const troubles = {
  failed: { icon: 'game-controller-outline', title: 'game.unavailableTitle', text: 'game.unavailableMessage' },
  noToken: { icon: 'lock-closed-outline', title: 'game.authErrorTitle', text: 'game.authErrorMessage' },
  noWebgl: { icon: 'hardware-chip-outline', title: 'game.noWebglTitle', text: 'game.noWebglMessage' },
  off: { icon: 'game-controller-outline', title: 'game.offTitle', text: 'game.offMessage' },
} as const satisfies Record<string, { icon: IconName; title: string; text: string }>

/**
 * Both handlers may be missing: GameScreen gives none for 'off', where trying again wouldn't
 * switch the games on, and the row of buttons stays empty.
 */
type GameTroubleProps = { kind: keyof typeof troubles; onRetry?: () => void; leave?: Way }

/** Why there is no game, and what one can do about it. */
export function GameTrouble({ kind, onRetry, leave }: GameTroubleProps) {
  const t = useText('screens')
  const { icon, title, text } = troubles[kind]
  return (
    <View style={styles.page}>
      <StateView
        icon={icon}
        title={t(title)}
        text={t(text)}
        action={
          <View style={styles.ways}>
            {onRetry && <Button icon="refresh" label={t('game.retry')} onPress={onRetry} />}
            {leave && <Button kind="quiet" {...leave} />}
          </View>
        }
      />
    </View>
  )
}

/** The game may still come, so everything around this card can be touched. */
export function SlowGame({ onReload, leave }: { onReload: () => void; leave?: Way }) {
  const t = useText('screens')
  // The live region lets a screen reader announce the card without cutting off what it is saying.
  return (
    <View style={styles.layer}>
      <View accessibilityLiveRegion="polite" style={styles.card}>
        <ActivityIndicator size="small" color={colors.primary} />
        <Text style={styles.text}>{t('game.slowLoadingWait')}</Text>
        <View style={styles.ways}>
          <Button icon="refresh" label={t('game.reload')} onPress={onReload} />
          {leave && <Button kind="quiet" {...leave} />}
        </View>
      </View>
    </View>
  )
}

/**
 * 'box-none' lets touches through the layer while the card still takes its own. The layer covers
 * the whole game and would otherwise swallow them.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  ways: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing.sm },
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing.lg,
    pointerEvents: 'box-none',
  },
  card: {
    maxWidth: 320,
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.lg,
    borderRadius: radius.xl,
    backgroundColor: colors.surfaceModal,
    ...shadows.lg,
  },
  text: { ...typography.body, textAlign: 'center', color: colors.text },
})
