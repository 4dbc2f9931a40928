import { type Ref, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ArePagesCovered } from '@/core/pages/useFocusBackHandler'
import { handleOpenGiftFromProfile } from '@/features/gifts/openGifts'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { roomLayers } from '@/features/visit/roomLayers'
import { restoreRoom, useRoomVisit } from '@/features/visit/roomVisit'
import { visit } from '@/features/visit/visit'
import { SpokenText } from '@/ui/text/SpokenText'
import { colors, radius, spacing, typography, zIndex } from '@/ui/theme'
import { playerOf } from '../../ludo/controller/parts'
import { ludoColors } from '../../ludo/ludoColors'
import { type LudoTableHandle, LudoTableView } from '../../ludo/view/LudoTableView'
import { isPlaying as isInMatch } from '../../ludo/view/tableRules'
import { changeGames } from '../gameState'
import { rankedResult } from './matchChanges'
import { ResultCard } from './ResultCard'
import { TableLobby } from './TableLobby'
import { useLudoTable } from './useLudoTable'

export type RoomTableHandle = {
  /** Whether a match goes on at the table. */
  tableLive(): boolean
  /** Whether it is one's own, or one reads how it has ended. */
  isPlaying(): boolean
  /** Coins paid for the match in which one plays; else 0. */
  fee(): number
}

type Ludo106RoomPanelProps = {
  ref?: Ref<RoomTableHandle>
  width: number
  height: number
  /** False while it is put away. */
  active: boolean
  onClose: () => void
}

/** Until people have seen who was first. */
const LAST_LOOK_MS = 1200

/** The room's own table for Ludo: who sits there, and then their match. */
export function Ludo106RoomPanel({ ref, width, height, active, onClose }: Ludo106RoomPanelProps) {
  const isBubble = useRoomVisit(({ isMinimized }) => isMinimized)
  const { table, busy, isLoading, isSeated, match, change, toast, wish, reload } = useLudoTable(!active)
  const view = useRef<LudoTableHandle>(null)
  const { gameId, result } = match
  useImperativeHandle(ref, () => ({
    fee() {
      const state = view.current?.getState()
      return state && isInMatch(state) ? state.fee : 0
    },
    tableLive: () => table?.status === 'live',
    isPlaying() {
      const state = view.current?.getState()
      if (!state) return result !== null
      // Whoever has left the room and come back plays on without a seat.
      const player = playerOf(state, state.myUid)
      return state.ready ? player !== undefined && player.status !== 'surrendered' : isSeated
    },
  }))

  function closeResult() {
    change({ type: 'read' })
    // Nothing keeps them from what the others play by now.
    changeGames({ type: 'freed' })
  }
  return (
    // Out of sight, its cards leave the back button to others.
    <ArePagesCovered value={!active || isBubble}>
      <View style={[styles.panel, { width, height }]}>
        {gameId ? (
          <LudoTableView
            key={gameId}
            ref={view}
            gameId={gameId}
            width={width}
            height={height}
            variant="room"
            active={active}
            onExit={() => change({ type: 'ended', gameId })}
            onResult={(items, { players }) =>
              visit.after(LAST_LOOK_MS, () => change({ type: 'ended', gameId, result: rankedResult(items, players) }))
            }
            onClose={onClose}
            onCall={showTable}
            onRecharge={() => leaveRoomFor('Recharge')}
            onGiftUser={handleOpenGiftFromProfile}
            onOpenProfile={(userId) => roomLayers.open('userCard', { userId })}
          />
        ) : (
          <TableLobby
            table={table}
            busy={busy}
            isLoading={isLoading}
            width={width}
            height={height}
            wish={wish}
            onRetry={reload}
            onClose={onClose}
          />
        )}
        {result && <ResultCard result={result} onClose={closeResult} />}
        {toast && (
          <View style={styles.toast}>
            <SpokenText text={toast} style={styles.words} />
          </View>
        )}
      </View>
    </ArePagesCovered>
  )
}

function showTable() {
  restoreRoom()
  changeGames({ type: 'back' })
}

const styles = StyleSheet.create({
  panel: { overflow: 'hidden' },
  toast: {
    position: 'absolute',
    top: spacing.xxl,
    alignSelf: 'center',
    maxWidth: '90%',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderRadius: radius.md,
    backgroundColor: ludoColors.shade,
    pointerEvents: 'none',
    zIndex: zIndex.toast,
  },
  words: { ...typography.body, color: colors.text, textAlign: 'center' },
})
