import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { colors } from '@/ui/theme'
import { GameTrouble, SlowGame } from '../web/GameTrouble'
import type { GamePhase } from '../web/useGamePage'

type GameStatusProps = {
  phase: GamePhase
  /** Seats and chat lie in front of it. */
  isRoomGame: boolean
  height: number
  onRetry: () => void
  onClose: () => void
}

/** Over the page of a game until it can be played. Some pages have no header, so each card has its own way out. */
export function GameStatus({ phase, isRoomGame, height, onRetry, onClose }: GameStatusProps) {
  const t = useText('screens')
  const stage = useRoom(({ gameStage }) => gameStage)
  if (phase === 'ready') return null
  const free = isRoomGame && stage && { paddingTop: stage.top, paddingBottom: Math.max(0, height - stage.bottom) }
  const isPlayable = phase === 'loading' || phase === 'slow'
  const leave = { label: t('game.close'), onPress: onClose }
  return (
    <View style={[styles.layer, !isPlayable && styles.ground, free]}>
      {phase === 'loading' && <ActivityIndicator size="large" color={colors.primary} style={styles.spinner} />}
      {phase === 'slow' && <SlowGame onReload={onRetry} leave={leave} />}
      {phase === 'noWebgl' && <GameTrouble kind="noWebgl" leave={leave} />}
      {(phase === 'failed' || phase === 'noToken') && <GameTrouble kind={phase} onRetry={onRetry} leave={leave} />}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  ground: { backgroundColor: colors.background, pointerEvents: 'auto' },
  spinner: { flex: 1, pointerEvents: 'none' },
})
