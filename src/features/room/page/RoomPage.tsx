import { Pressable, StyleSheet, View } from 'react-native'
import { KeyboardArea } from '@/platform/keyboard'
import { spacing } from '@/ui/theme'
import { closeChatInput } from '../chat/chatInput'
import { RoomChatArea } from '../chat/RoomChatArea'
import { RoomChatComposer } from '../chat/RoomChatComposer'
import { RoomSeatArea } from '../seats/RoomSeatArea'
import { RoomLayersHost } from '../session/roomLayers'
import { useRoom } from '../session/useRoom'
import { BusyOverlay } from './BusyOverlay'
import { RoomBadgeRow } from './RoomBadgeRow'
import { RoomBottomBar } from './RoomBottomBar'
import { RoomHeader } from './RoomHeader'
import { ThemeBackdrop } from './ThemeBackdrop'
import { VoiceStatusLine } from './VoiceStatusLine'

/** The room as people in it see it. Whatever lies above it registers with `roomLayers`. */
export function RoomPage() {
  const isTyping = useRoom(({ chat }) => chat.isInputOpen)
  return (
    <View style={styles.page}>
      <ThemeBackdrop />
      <KeyboardArea style={styles.page}>
        <View style={isTyping && styles.givingWay}>
          <RoomHeader />
          <RoomBadgeRow />
          <View style={styles.seats}>
            <RoomSeatArea />
          </View>
          {isTyping && <Pressable aria-hidden tabIndex={-1} onPress={closeChatInput} style={StyleSheet.absoluteFill} />}
        </View>
        <View style={[styles.chat, isTyping && styles.read]} onStartShouldSetResponder={endTyping}>
          <RoomChatArea />
        </View>
        <VoiceStatusLine />
        {isTyping ? <RoomChatComposer /> : <RoomBottomBar />}
      </KeyboardArea>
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
  // Many seats and a keyboard leave no room for the chat.
  givingWay: { flexShrink: 1, overflow: 'hidden' },
  chat: { flex: 1 },
  read: { minHeight: 120 },
  seats: { alignItems: 'center', paddingHorizontal: spacing.xs },
})
