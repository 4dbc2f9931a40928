import { useRef } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'
import { useAfter } from '@/core/useAfter'
import { useText } from '@/i18n/useText'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { cursorToEnd } from '@/platform/screen/cursorToEnd'
import { DOUBLE_TAP_MS } from '@/ui/sheets/pressShield'
import { spacing } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { StartButton } from '../inbox/StartButton'
import { ImagePreviewStrip } from '../media/ImagePreviewStrip'
import { PendingVoice } from '../media/PendingVoice'
import { MAX_IMAGES } from '../media/useChatImages'
import type { VoiceClip } from '../media/voiceRecorder'
import type { ThreadMessage } from '../talk/messageList'
import { ComposerBar, keepsKeyboard } from './ComposerBar'
import { EditingBanner } from './EditingBanner'

export type MessageComposerProps = {
  messageText: string
  /** The text in the field is its new one. */
  editingMessage?: ThreadMessage
  selectedImages: readonly PickedFile[]
  /** Photos come from the gallery. */
  isPicking?: boolean
  /** Photos are on their way: the next ones wait. */
  uploadingImages: boolean
  pendingVoice: VoiceClip | null
  isVip5: boolean
  onChangeText: (text: string) => void
  /** Sends what is there: the changed text, the clip, the photos or the text. */
  onSend: () => void
  onCancelEdit: () => void
  onOpenGift: () => void
  onPickImages: () => void
  onRemoveImage: (index: number) => void
  onStartRecording: () => void
  onRecordVideo: () => void
  onDiscardPendingVoice: () => void
}

const MAX_LENGTH = 1000
/** By then the menu is gone that the edit was chosen from. */
const FOCUS_AFTER_MS = 300

/** Writes to somebody. Without a text, there are other things to send. */
export function MessageComposer(props: MessageComposerProps) {
  const {
    messageText,
    editingMessage,
    selectedImages,
    isPicking = false,
    uploadingImages,
    pendingVoice,
    ...does
  } = props
  const t = useText('components')
  const field = useRef<TextInput>(null)
  const editedKey = editingMessage?.key
  const isEditing = editingMessage !== undefined

  const takeField = () => {
    field.current?.focus()
    cursorToEnd(field.current)
  }
  useAfter(Boolean(editedKey) && FOCUS_AFTER_MS, takeField, editedKey)

  if (pendingVoice && !isEditing) {
    return <PendingVoice clip={pendingVoice} onDiscard={does.onDiscardPendingVoice} onSend={does.onSend} />
  }

  const hasImages = selectedImages.length > 0 || isPicking
  const hasSomething = isEditing || hasImages || messageText.trim() !== ''
  const placeholder = isEditing ? 'editPlaceholder' : hasImages ? 'addCaptionPlaceholder' : 'messagePlaceholder'
  return (
    <ComposerBar
      inputRef={field}
      value={messageText}
      placeholder={t(`chatDetail.${placeholder}`)}
      maxLength={MAX_LENGTH}
      maxHeight={100}
      above={
        <>
          <ImagePreviewStrip
            images={selectedImages}
            isPicking={isPicking}
            onRemove={does.onRemoveImage}
            onAdd={does.onPickImages}
          />
          <EditingBanner editingMessage={editingMessage} onCancel={does.onCancelEdit} />
        </>
      }
      left={
        !isEditing && (
          <View style={styles.starts}>
            <StartButton
              icon="image-outline"
              label={t('chatDetail.sendPhotos')}
              disabled={isPicking || selectedImages.length >= MAX_IMAGES}
              onPress={does.onPickImages}
              {...keepsKeyboard}
            />
          </View>
        )
      }
      instead={hasSomething ? undefined : <Starts {...does} />}
      action={isEditing ? 'save' : 'send'}
      busy={(uploadingImages || isPicking) && !isEditing}
      onChangeText={does.onChangeText}
      onSend={does.onSend}
    />
  )
}

type StartsProps = Pick<MessageComposerProps, 'isVip5' | 'onOpenGift' | 'onRecordVideo' | 'onStartRecording'>

function Starts({ isVip5, onOpenGift, onRecordVideo, onStartRecording }: StartsProps) {
  const t = useText('components')
  // They appear where the send button has just been pressed.
  const isReady = useReady(DOUBLE_TAP_MS)
  const waits = isReady ? {} : keepsKeyboard
  return (
    <View style={styles.starts}>
      <StartButton
        icon="gift-outline"
        label={t('chatDetail.sendGift')}
        onPress={isReady ? onOpenGift : undefined}
        {...waits}
      />
      {isVip5 && (
        <StartButton
          icon="videocam-outline"
          label={t('chatDetail.recordVideo')}
          onPress={isReady ? onRecordVideo : undefined}
        />
      )}
      <StartButton
        icon="mic"
        label={t('chatDetail.recordVoice')}
        onPress={isReady ? onStartRecording : undefined}
        {...waits}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  // What surrounds the pictures of the buttons reaches into the gaps: on small phones the field needs the room.
  starts: { flexDirection: 'row', marginHorizontal: -spacing.sm },
})
