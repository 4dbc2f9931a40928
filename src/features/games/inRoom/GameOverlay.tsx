import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { loadPart } from '@/ui/loadPart'
import { handleLudoMessage } from './classic/ludoMessages'
import { closeGame, requestGameClose } from './closeGame'
import { gameLayer } from './gameStage'
import { changeGames, gameHandle } from './gameState'

type Overlay = typeof import('./SlotGameOverlay').SlotGameOverlay

/** Boards and pages of games come with the first one. */
let loaded: Overlay | null = null

function useOverlay(): Overlay | null {
  const [Overlay, setOverlay] = useState(() => loaded)
  useEffect(() => {
    if (!loaded) loadOverlay().then(() => (loaded ? setOverlay(() => loaded) : closeGame()))
  }, [])
  return Overlay
}

async function loadOverlay(): Promise<void> {
  loaded = (await loadPart(() => import('./SlotGameOverlay')))?.SlotGameOverlay ?? null
}

/** What somebody plays in the room, also while it is put away. */
export function GameOverlay() {
  const t = useText('liveRoom')
  const Overlay = useOverlay()
  const shown = useRoom(({ games }) => games.shown)
  const isMinimized = useRoom(({ games }) => games.isMinimized)
  if (!shown || !Overlay) return null
  const { url, title, match } = shown
  return (
    <Overlay
      // A page that only changed its address would add a step to the browser's history.
      key={[url, match?.gameId, match?.audience].join()}
      ref={gameHandle}
      url={url}
      title={match?.audience ? t('classicLudo.watching') : title}
      data={match}
      isMinimized={isMinimized}
      onMinimize={putAway}
      onClose={closeGame}
      onCloseRequest={requestGameClose}
      onDialog={handleLudoMessage}
      onSettings={openSettings}
    />
  )
}

const putAway = (isMinimized: boolean) => changeGames({ type: 'minimized', isMinimized })
const openSettings = () => roomLayers.open('ludoSettings')

/** Below the room's own page, which keeps its header, seats and chat in front of the game. */
export function RoomGameLayer() {
  const isHere = useRoom(({ gamePlace }) => gamePlace === 'inside')
  return (
    isHere && (
      <View ref={gameLayer} collapsable={false} style={styles.layer}>
        <GameOverlay />
      </View>
    )
  )
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } })
