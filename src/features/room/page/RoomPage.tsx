import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { RoomGameLayer } from '@/features/games/inRoom/GameOverlay'
import { useIsBehindCard } from '@/features/visit/EventCard'
import { ROOM_WIDTH } from '@/features/visit/people/computeSeatLayout'
import { RoomLayersHost } from '@/features/visit/roomLayers'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { isUnderGame, useRoom } from '@/features/visit/useRoom'
import { useBehind } from '@/platform/screen/behind'
import { KeyboardArea } from '@/platform/screen/keyboard'
import { SecondTapShield } from '@/ui/sheets/pressShield'
import { closeChatInput } from '../chat/chatInput'
import { RoomChatArea } from '../chat/RoomChatArea'
import { RoomChatComposer } from '../chat/RoomChatComposer'
import { CinemaBackdrop } from '../media/video/CinemaBackdrop'
import { VideoStage } from '../media/video/VideoStage'
import { RoomSeatArea } from '../seats/RoomSeatArea'
import { measureSeatArea } from '../seats/seatViews'
import { watchLetterbox } from '../state/unread.room'
import { BusyOverlay } from './BusyOverlay'
import { RoomBadgeRow } from './RoomBadgeRow'
import { RoomBottomBar } from './RoomBottomBar'
import { RoomHeader } from './RoomHeader'
import { ThemeBackdrop } from './ThemeBackdrop'
import { VoiceStatusLine } from './VoiceStatusLine'

/** Of the chat. They always stay. */
const THREE_LINES = 112

/** The room as people in it see it. Whatever lies above it registers with `roomLayers`. */
export function RoomPage() {
  const isTyping = useRoom(({ chat }) => chat.isInputOpen)
  const [hasTyped, setHasTyped] = useState(isTyping)
  if (isTyping && !hasTyped) setHasTyped(true)
  const playerSpace = useRoom((room) => room.playerSpace)
  const isGameOpen = useRoom((room) => room.roomGameMode)
  const isBehindCard = useIsBehindCard()
  const behind = useBehind(useRoom((room) => room.areButtonsCovered) || isBehindCard)
  const isBehindGame = useRoom(isUnderGame)
  const seatsBehind = useBehind(isBehindGame)
  const chatBehind = useBehind(isBehindGame)
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  const { top } = useSafeAreaInsets()
  useEffect(() => (isMinimized ? undefined : watchLetterbox()), [isMinimized])
  return (
    <View style={styles.page}>
      <ThemeBackdrop />
      <CinemaBackdrop />
      <RoomGameLayer />
      <View {...behind} style={styles.content}>
        <KeyboardArea top={top} style={styles.column}>
          <View {...seatsBehind} style={styles.top} onLayout={measureSeatArea}>
            <RoomHeader />
            {!isGameOpen && <RoomBadgeRow />}
            <VideoStage />
            <RoomSeatArea />
            {isTyping && (
              <Pressable aria-hidden tabIndex={-1} onPress={closeChatInput} style={StyleSheet.absoluteFill} />
            )}
          </View>
          <View {...chatBehind} style={styles.chat} onStartShouldSetResponder={endTyping}>
            <RoomChatArea />
          </View>
          <VoiceStatusLine />
          <View style={{ height: playerSpace }} />
          {isTyping ? <RoomChatComposer /> : <RoomBottomBar isAfterTyping={hasTyped} />}
        </KeyboardArea>
      </View>
      {/* Typing ends by a tap anywhere. If it becomes a double tap, that takes no seat. */}
      {hasTyped && !isTyping && <SecondTapShield top={top} />}
      <RoomLayersHost />
      <BusyOverlay />
    </View>
  )
}

/** Asked about touches that no part of a chat line has taken. Moving the list stays possible. */
function endTyping(): boolean {
  closeChatInput()
  return false
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flex: 1, pointerEvents: 'box-none' },
  // Between its parts, touches go to the game below.
  column: { flex: 1, width: '100%', maxWidth: ROOM_WIDTH, alignSelf: 'center', pointerEvents: 'box-none' },
  // Of many seats in a low window, some have to be scrolled to.
  top: { flexShrink: 1, overflow: 'hidden' },
  chat: { flex: 1, minHeight: THREE_LINES, pointerEvents: 'box-none' },
})
