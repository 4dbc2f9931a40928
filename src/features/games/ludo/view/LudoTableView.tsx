/*
 * Puts a whole game together from its parts, either as a page of its own or inside a room.
 * `useTable` gives the table for a game id, with the controller whose state most parts read, and
 * `tableGeometry` turns the size and variant into measures they share. Until the state is ready
 * only the frame around the board and a notice are drawn. Requests to the server go through
 * `tell`, which comes from `useRefusals`. One `panel` state decides which overlay is open, and the
 * owner can steer the table through its ref.
 */
import type { Ludo106Snapshot } from '@protocol/ludo'
import { type Ref, useImperativeHandle, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { dialog } from '@/ui/sheets/dialog'
import { useLudo } from '../controller/useLudo'
import { IMG, IMG_FILL } from '../ludoAssets'
import { ludoNotice } from '../ludoColors'
import type { Ludo106State } from '../ludoState'
import { PrankLayer } from '../pranks/PrankLayer'
import { usePranks } from '../pranks/usePranks'
import { SoundLayer } from '../sound/SoundLayer'
import { BottomBar } from './BottomBar'
import { GameNotice } from './GameNotice'
import { MovingBoard } from './MovingBoard'
import { PaidDice } from './MyDice'
import { RoomStrip } from './RoomStrip'
import { type Panel, TableOverlays } from './TableOverlays'
import { TableSeat } from './TableSeat'
import { TopBar } from './TopBar'
import { type TableVariant, tableGeometry } from './tableGeometry'
import { useRefusals } from './useRefusals'
import { type OnResult, useAttention, useLastSeconds, useResult, useTable } from './useTable'
import { useTurnCall } from './useTurnCall'

/**
 * For the owner of the table, through its ref. `getState` and `isLost` answer for the moment they
 * are called and don't make the owner render again when the answer changes.
 */
export type LudoTableHandle = {
  getState(): Ludo106State
  /** The server doesn't know the game any more. */
  isLost(): boolean
  /** Ends with the user's part in the game. */
  whilePlaying(): AbortSignal
  /** Asks first. */
  surrender(): void
}

type LudoTableViewProps = {
  ref?: Ref<LudoTableHandle>
  /** Another game is another table: give it a `key` of its own. */
  gameId: string
  /**
   * The table takes exactly this size and clips whatever goes beyond it.
   */
  width: number
  height: number
  variant?: TableVariant
  /** What the start of the game has brought, to show until the table is entered. */
  snapshot?: Ludo106Snapshot
  /** Whether its sounds are heard. */
  active?: boolean
  onExit: () => void
  /** Brings the table before whoever looks at something else. */
  onCall: () => void
  onAgain?: () => void
  onResult?: OnResult
  onRecharge?: () => void
  /** In a room: hides the game. */
  onClose?: () => void
  onGiftUser?: (uid: string, name: string) => void
  onOpenProfile?: (uid: string) => void
}

/** One game, to play or to watch. Whatever is allowed in it, the server says. */
export function LudoTableView(props: LudoTableViewProps) {
  // What is left in `host` is passed on to the overlays as it is: `onExit`, `onAgain`, `onClose`,
  // `onGiftUser` and `onOpenProfile`. A new prop that isn't named here goes to them too.
  const {
    ref,
    gameId,
    width,
    height,
    variant = 'full',
    snapshot,
    active,
    onCall,
    onResult,
    onRecharge,
    ...host
  } = props
  const t = useText('screens')
  const table = useTable(gameId, snapshot)
  const { controller } = table
  const geometry = tableGeometry(width, height, variant)
  const { scale, seatScale, topBar, prankOrigin } = geometry
  const isFull = variant === 'full'

  const isReady = useLudo(controller, (state) => state.ready)
  const isOver = useLudo(controller, (state) => state.over !== null)
  // Once the game is over it no longer counts as lost here, so no notice covers the final board
  // when the server has dropped the game.
  const isLost = useStore(table.view, (state) => state.isLost) && !isOver
  // Null while no panel is open. A single value, so two panels can't be open at once.
  const [panel, setPanel] = useState<Panel | null>(null)
  const tell = useRefusals(onRecharge)
  const { onPlayer, card } = usePranks({
    table,
    size: { width, height, scale },
    tell,
    onOpenProfile: host.onOpenProfile,
  })
  useAttention(table)
  useLastSeconds(table)
  useTurnCall(table, onCall)
  useResult(table, onResult)

  // Used by both the overlays and the ref. The panel closes first, so the question doesn't compete
  // with it. Nothing is sent unless the answer is yes, and the dialog also gets the signal that
  // ends with the user's part in the game.
  async function surrender() {
    setPanel(null)
    const isSure = await dialog.ask({
      title: t('ludo106.surrenderTitle'),
      message: t('ludo106.surrenderMsg'),
      ...ludoNotice,
      icon: 'flag-outline',
      yes: t('ludo106.surrender'),
      no: t('ludo106.cancel'),
      danger: true,
      until: table.whilePlaying(),
    })
    if (isSure) void tell(table.surrender())
  }
  // Without a list of dependencies, so the handle's `surrender` uses the current texts and
  // callbacks and not those of the first render.
  useImperativeHandle(ref, () => ({
    getState: controller.getState,
    // Unlike the value used for drawing, this one stays true after the game is over.
    isLost: () => table.view.getState().isLost,
    whilePlaying: table.whilePlaying,
    surrender,
  }))

  // The same for all four seats, which differ only in their corner.
  const seats = { table, geometry, tell, onPlayer, onGiftUser: host.onGiftUser }
  const openSettings = () => setPanel('settings')
  // The order of the children is also their stacking: seats lie over the board, the notice over
  // both, and the card and overlays over the notice. The notice offers an exit whenever the game
  // is lost, but while loading only on a full page. The ref hands `avatars` the table's view, and
  // null once it is gone.
  return (
    <View ref={(view) => table.avatars.setTable(view)} style={[styles.table, isFull && styles.dark, { width, height }]}>
      {isFull && <FrescoImage source={IMG.gameBg} style={IMG_FILL} />}
      {isReady && (
        <>
          <MovingBoard table={table} geometry={geometry} tell={tell} />
          <TableSeat corner={0} {...seats} />
          <TableSeat corner={1} {...seats} />
          <TableSeat corner={3} {...seats} />
          <TableSeat corner={2} {...seats} />
          {isFull && (
            <BottomBar
              controller={controller}
              geometry={geometry}
              onEmoji={() => setPanel('emoji')}
              onTakeOver={() => tell(table.takeOver())}
            />
          )}
          <PaidDice table={table} geometry={geometry} />
        </>
      )}
      {isFull ? (
        <TopBar
          controller={controller}
          geometry={geometry}
          onRules={() => setPanel('rules')}
          onSettings={openSettings}
        />
      ) : (
        <RoomStrip controller={controller} geometry={geometry} onSettings={openSettings} />
      )}
      {isReady && <PrankLayer controller={controller} avatars={table.avatars} origin={prankOrigin} scale={seatScale} />}
      {(isLost || !isReady) && (
        <GameNotice top={topBar} isLost={isLost} onExit={isLost || isFull ? host.onExit : undefined} />
      )}
      {card}
      <TableOverlays {...host} {...{ table, variant, panel }} show={setPanel} onSurrender={surrender} />
      <SoundLayer enabled={active} />
    </View>
  )
}

/**
 * The dark ground is only for a full page, where it shows until the picture over it is drawn. In a
 * room the table has no background of its own.
 */
const styles = StyleSheet.create({
  table: { overflow: 'hidden' },
  dark: { backgroundColor: '#0b0f3a' },
})
