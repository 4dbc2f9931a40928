import { useImperativeHandle, useRef, useState } from 'react'
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { ROOM_WIDTH } from '@/features/visit/people/computeSeatLayout'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { useBehind } from '@/platform/screen/behind'
import { useKeyboardHeight } from '@/platform/screen/keyboard'
import { pressBehind } from '@/platform/screen/pressBehind'
import type { PageMessage, WebPageHandle } from '@/platform/WebPage.types'
import { colors, radius } from '@/ui/theme'
import { appFunctions, leaveMatch } from '../web/gameBridge'
import { readAddress, withParameters } from '../web/readAddress'
import { useGamePage } from '../web/useGamePage'
import { createExitProbe } from './exitProbe'
import { GameBubble } from './GameBubble'
import { GameStatus } from './GameStatus'
import type { SlotGameProps } from './gameHandle'
import { ReconnectCover, ReconnectNotice } from './ReconnectCover'
import { SlotGameHeader } from './SlotGameHeader'
import { away, slotPanel } from './slotPanel'
import { useStageMargins } from './useStageMargins'
import { useDropOldPages, useTellPage } from './useTellPage'

/** The page of a game, with its frame. While it is put away it runs on, out of view. */
export function WebGame({ ref, url, title, data, isMinimized, ...host }: SlotGameProps) {
  const t = useText('screens')
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const behind = useBehind(isMinimized)
  const isTyping = useRoom(({ chat }) => chat.isInputOpen)
  const keyboard = useKeyboardHeight()
  const game = readAddress(url)
  const page = useRef<WebPageHandle>(null)
  const [exit] = useState(createExitProbe)
  const [height, setHeight] = useState(0)
  const margins = useStageMargins(game.isRoomGame, height)

  useImperativeHandle(
    ref,
    () => ({
      probeExit: () => exit.ask(page.current),
      isPlaying: async () => (await exit.ask(page.current)) === true,
      matchRunning: exit.running,
      leaveGame: () => page.current?.run(leaveMatch),
    }),
    [exit],
  )

  const hear = (message: PageMessage) => {
    const { type } = message
    if (type === 'EXIT_GAME') host.onClose()
    else if (type === 'CLOSE_REQUEST') host.onCloseRequest()
    else if (type === 'RECHARGE') leaveRoomFor('Recharge')
    else if (type === 'EXIT_STATE') exit.take(message)
    else if (String(type).startsWith('LUDO_')) host.onDialog(message)
  }
  const close = () => {
    if (game.isWebLudo) host.onDialog({ type: 'LUDO_DIALOG', dialog: 1, id: 1 })
    else if (game.isRoomGame) host.onCloseRequest()
    else host.onClose()
  }

  const {
    phase,
    page: view,
    retry,
  } = useGamePage({
    url: withParameters(url, margins ?? {}),
    title,
    data,
    wait: !margins,
    before: appFunctions,
    ref: page,
    onMessage: hear,
  })
  useTellPage(page)
  useDropOldPages(page, view !== null)

  return (
    <View style={styles.layer}>
      {!game.isRoomGame && !isMinimized && <ReconnectCover />}
      {game.isHalf && !isMinimized && (
        <Pressable role="button" aria-label={t('game.close')} {...pressBehind(close)} style={StyleSheet.absoluteFill} />
      )}
      <View style={styles.column}>
        <View
          {...behind}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={[
            styles.panel,
            slotPanel(game, { width: Math.min(window.width, ROOM_WIDTH), height: window.height }, insets.bottom),
            game.isHalf ? { paddingBottom: insets.bottom } : !game.isRoomGame && styles.round,
            // What people write to the room stands between the game and the keyboard.
            isTyping && !game.isRoomGame && { transform: [{ translateY: -keyboard }] },
            isMinimized && away,
          ]}
        >
          {game.hasHeader && (
            <SlotGameHeader
              title={title}
              page={page}
              isReady={phase === 'ready'}
              ludo={game.isWebLudo ? { onMinimize: () => host.onMinimize(true), onSettings: host.onSettings } : null}
              onClose={close}
            />
          )}
          <View style={styles.page}>
            {view}
            <GameStatus phase={phase} isRoomGame={game.isRoomGame} height={height} onRetry={retry} onClose={close} />
          </View>
        </View>
      </View>
      {!game.isRoomGame && !isMinimized && <ReconnectNotice />}
      {!game.isRoomGame && (
        <GameBubble isShown={isMinimized} title={title} onOpen={() => host.onMinimize(false)} onClose={close} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', pointerEvents: 'box-none' },
  column: { flex: 1, width: '100%', maxWidth: ROOM_WIDTH, pointerEvents: 'box-none' },
  panel: { position: 'absolute', left: 0, right: 0, overflow: 'hidden', backgroundColor: colors.black },
  round: { borderBottomLeftRadius: radius.xl, borderBottomRightRadius: radius.xl },
  page: { flex: 1 },
})
