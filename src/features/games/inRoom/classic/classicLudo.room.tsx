import type { LudoLaunch } from '@protocol/games'
import { viewerRole } from '@protocol/rules/roomRoles'
import { useEffect, useState } from 'react'
import { useTurn } from '@/core/busy'
import { concernsRoom } from '@/core/connection/useSocketEvents'
import { usePreference } from '@/core/preferences'
import { onRoomResync } from '@/features/visit/line/onRoomResync'
import { addRoomEvents, emitSocketEvent } from '@/features/visit/line/roomSocket'
import { roomLayers } from '@/features/visit/roomLayers'
import { currentRoomId, useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { useHasLayers } from '@/ui/sheets/OverlayHost'
import { usePresence } from '@/ui/usePresence'
import { changeGames } from '../gameState'
import { LudoResultModal } from './LudoResultModal'
import { LudoRulesModal } from './LudoRulesModal'
import { LudoSettingsSheet } from './LudoSettingsSheet'
import { LudoTableModal } from './LudoTableModal'
import { confirmLeaveLudo } from './ludoMessages'
import { ludoSettings } from './ludoSettings'
import { followStart, launchLudo, syncTable, takeTable } from './ludoTable'

type SheetProps = { visible: boolean; close: () => void }

roomLayers.add({ id: 'ludoTable', order: 100, Component: Table })
roomLayers.add({ id: 'ludoSettings', order: 100, Component: Settings })
roomLayers.add({ id: 'ludoRules', order: 110, Component: Rules })
roomLayers.add({ id: 'ludoResult', order: 100, when: ({ games }) => games.result !== null, Component: Result })
roomLayers.add({ id: 'ludoOffer', order: 0, when: ({ games }) => games.offer !== null, Component: Offer })

onRoomResync(syncTable)
addRoomEvents({
  'ludo:table_started': (launch) => (isHere(launch) ? followStart(launch) : undefined),
  'ludo:table_update': (table) => isHere(table) && table.status && takeTable(table),
  'ludo:table_closed': (table) => isHere(table) && takeTable(null),
})

const isHere = (event: { roomId?: string }) => concernsRoom(event, currentRoomId())

/** With something that a card which comes by itself would interrupt. */
function useIsBusy(): boolean {
  const isTyping = useRoom(({ chat }) => chat.isInputOpen)
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  return useHasLayers() || isTyping || isMinimized
}

/** Brings a newly opened table before them, once. */
function Offer() {
  const isDue = useTurn(!useRoomVisit((visit) => visit.isMinimized))
  useEffect(() => {
    if (isDue) roomLayers.open('ludoTable')
  }, [isDue])
  return null
}

function Table({ visible, close }: SheetProps) {
  const { mounted } = usePresence(visible, { inMs: 0, outMs: 220 })
  const isOffered = useRoom(({ games }) => games.offer !== null)
  // Whoever has the sheet open sees the offer, whatever opened it: also the one who has just opened the table.
  useEffect(() => {
    if (visible && isOffered) changeGames({ type: 'offerTaken' })
  }, [visible, isOffered])
  // A new one each time, as if nothing were known of the table.
  return mounted && <LudoTableModal visible={visible} close={close} onReturnToGame={returnToGame} />
}

const returnToGame = (launch: LudoLaunch, isSpectator: boolean, playerId?: string | number | null) =>
  launchLudo(launch, { isSpectator, playerId, isOwnChoice: true })

function Settings({ visible, close }: SheetProps) {
  const [soundOn, setSound] = usePreference(ludoSettings.sound)
  const [shockOn, setShock] = usePreference(ludoSettings.vibration)
  const isWatching = useRoom(({ games }) => games.shown?.match?.audience === true)
  const goOn = (next: () => void) => () => {
    close()
    next()
  }
  return (
    <LudoSettingsSheet
      visible={visible}
      soundOn={soundOn}
      shockOn={shockOn}
      canExit={!isWatching}
      onToggleSound={() => setSound(!soundOn)}
      onToggleShock={() => setShock(!shockOn)}
      onRules={goOn(() => roomLayers.open('ludoRules'))}
      onExit={goOn(confirmLeaveLudo)}
      onClose={close}
    />
  )
}

function Rules({ visible, close }: SheetProps) {
  const mode = useRoom(({ games }) => Number(games.shown?.match?.gameMode) || 0)
  return <LudoRulesModal visible={visible} mode={mode} onClose={close} />
}

/** Of a match that they may have put away meanwhile. */
function Result() {
  const isBusy = useIsBusy()
  const [isDue, setDue] = useState(false)
  useEffect(() => {
    if (!isBusy) setDue(true)
  }, [isBusy])
  const data = useRoom(({ games }) => games.result)
  const playerId = useRoom(({ games }) => games.shown?.match?.uid ?? '')
  const isHost = useRoom(({ room, me }) => viewerRole(room, me.id) !== 'user')
  return (
    <LudoResultModal
      visible={isDue}
      data={data ?? {}}
      myPlayerId={playerId}
      isHost={isHost}
      onEndTable={() => emitSocketEvent('ludo:leave_table', { roomId: currentRoomId() })}
      onClose={() => changeGames({ type: 'resultRead' })}
    />
  )
}
