import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStoreValue } from '@/core/valueStore'
import { ComposerBar } from '@/features/chat/ComposerBar'
import { useText } from '@/i18n/useText'
import { onKeyboardHide, useFootPad } from '@/platform/keyboard'
import { onBack } from '@/platform/onBack'
import { shieldPresses } from '@/ui/pressShield'
import { colors, spacing } from '@/ui/theme'
import { useRoom } from '../session/useRoom'
import { cancelReply, chatInputRef, closeChatInput } from './chatInput'
import { FlyingMsgButton, FlyingMsgStrip } from './FlyingMsg'
import { ReplyComposerBanner } from './ReplyComposerBanner'
import { RoomImageButton } from './RoomImageButton'
import { chatTextStore } from './roomChat'
import { handleSendMessage, typeChatText } from './sendChat'

const MAX_LENGTH = 500

/** Writes to the room. It is there while the chat's input is open, on top of the keyboard. */
export function RoomChatComposer() {
  const t = useText('liveRoom')
  const text = useStoreValue(chatTextStore)
  const replyingTo = useRoom(({ chat }) => chat.replyingTo)
  const paddingBottom = useFootPad()
  const maxLength = useRoom(({ flying }) => (flying.isOn && flying.terms?.maxLength) || MAX_LENGTH)
  const isFlying = useRoom(({ flying }) => flying.isOn)
  const isSending = useRoom(({ flying }) => flying.isSending)
  useEffect(() => onKeyboardHide(closeWithKeyboard), [])
  useEffect(() => onBack(closeOnBack), [])

  return (
    <View style={[styles.composer, { paddingBottom }]}>
      <ReplyComposerBanner replyingTo={replyingTo} onCancel={cancelReply} />
      <FlyingMsgStrip />
      <ComposerBar
        inputRef={chatInputRef}
        value={text}
        placeholder={t(isFlying ? 'flyingMsg.placeholder' : 'room.typeMessage')}
        maxLength={maxLength}
        maxHeight={90}
        isSentByReturn
        autoFocus
        left={
          <View style={styles.buttons}>
            <RoomImageButton />
            <FlyingMsgButton />
          </View>
        }
        busy={isFlying && isSending}
        onChangeText={typeChatText}
        onSend={send}
      />
    </View>
  )
}

/** Closes in any case: what could not be sent is there when it opens again. */
function send(): void {
  handleSendMessage()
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
