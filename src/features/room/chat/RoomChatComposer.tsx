import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { ComposerBar } from '@/features/chat/composer/ComposerBar'
import { useRoom } from '@/features/visit/useRoom'
import { cursorToEnd } from '@/platform/screen/cursorToEnd'
import { onKeyboardHide, useFootPad } from '@/platform/screen/keyboard'
import { onBack } from '@/platform/screen/onBack'
import { forgetPress, shieldPresses } from '@/ui/sheets/pressShield'
import { colors, spacing } from '@/ui/theme'
import { cancelReply, chatInputRef, closeChatInput } from './chatInput'
import { FlyingMsgButton, FlyingMsgStrip } from './FlyingMsg'
import { ReplyComposerBanner } from './ReplyComposerBanner'
import { RoomImageButton } from './RoomImageButton'
import { handleSendMessage } from './sendChat'
import { useChatField } from './useChatField'

/** Writes to the room. It is there while the chat's input is open, on top of the keyboard. */
export function RoomChatComposer() {
  const isFlying = useRoom(({ flying }) => flying.isOn)
  const field = useChatField(isFlying)
  const replyingTo = useRoom(({ chat }) => chat.replyingTo)
  const paddingBottom = useFootPad()
  const isSending = useRoom(({ flying }) => flying.isSending)
  // Behind a name that was put there, too.
  useEffect(() => cursorToEnd(chatInputRef.current), [])
  useEffect(forgetPress, [])
  useEffect(() => onKeyboardHide(closeWithKeyboard), [])
  useEffect(() => onBack(closeOnBack), [])

  return (
    <View style={[styles.composer, { paddingBottom }]}>
      <ReplyComposerBanner replyingTo={replyingTo} onCancel={cancelReply} />
      <FlyingMsgStrip />
      <ComposerBar
        inputRef={chatInputRef}
        {...field}
        maxHeight={90}
        // Else the field would close, and take along how long it may be.
        isSentByReturn={field.value.trim().length <= field.maxLength}
        autoFocus
        left={
          <View style={styles.buttons}>
            <RoomImageButton />
            <FlyingMsgButton />
          </View>
        }
        busy={isFlying && isSending}
        onSend={send}
      />
    </View>
  )
}

/** Closes in any case: what could not be sent is there when it opens again. */
function send(): void {
  handleSendMessage(useRoom.getState().flying.isOn)
  closeChatInput()
  shieldPresses()
}

/** Choosing a picture takes the keyboard too, and its progress shows beside the field. */
function closeWithKeyboard(): void {
  if (useRoom.getState().ownImage === null) closeChatInput()
}

function closeOnBack(): boolean {
  closeChatInput()
  return true
}

const styles = StyleSheet.create({
  composer: { backgroundColor: colors.overlayStrong, borderTopWidth: 1, borderTopColor: colors.border },
  // All of them and the longest hint have to fit on 360 points.
  buttons: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs, height: 38 },
})
