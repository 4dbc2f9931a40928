import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet, type TextInput } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { ComposerBar, keepsKeyboard } from './ComposerBar'
import { EditingBanner } from './EditingBanner'
import type { ThreadMessage } from './messageList'

export type MessageComposerProps = {
  messageText: string
  /** The text in the field is its new one. */
  editingMessage?: ThreadMessage
  onChangeText: (text: string) => void
  /** Sends the text, or changes the edited message. */
  onSend: () => void
  onCancelEdit: () => void
  onOpenGift: () => void
}

const MAX_LENGTH = 1000
/** By then the menu is gone that the edit was chosen from. */
const FOCUS_AFTER_MS = 300
/** The second half of a double tap comes by then. */
const DOUBLE_TAP_MS = 350

/** Writes to somebody. Without a text, there are other things to send. */
export function MessageComposer({ messageText, editingMessage, onSend, onCancelEdit, ...does }: MessageComposerProps) {
  const t = useText('components')
  const field = useRef<TextInput>(null)
  const editedKey = editingMessage?.key

  useEffect(() => {
    if (!editedKey) return
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [editedKey])

  const hasSomething = editingMessage !== undefined || messageText.trim() !== ''
  return (
    <ComposerBar
      inputRef={field}
      value={messageText}
      placeholder={t(editingMessage ? 'chatDetail.editPlaceholder' : 'chatDetail.messagePlaceholder')}
      maxLength={MAX_LENGTH}
      maxHeight={100}
      above={<EditingBanner editingMessage={editingMessage} onCancel={onCancelEdit} />}
      instead={hasSomething ? undefined : <GiftButton label={t('chatDetail.sendGift')} onPress={does.onOpenGift} />}
      action={editingMessage ? 'save' : 'send'}
      onChangeText={does.onChangeText}
      onSend={onSend}
    />
  )
}

function GiftButton({ label, onPress }: { label: string; onPress: () => void }) {
  // It appears where the send button has just been pressed.
  const isReady = useReady(DOUBLE_TAP_MS)
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={isReady ? onPress : undefined}
      style={({ pressed }) => [styles.gift, pressed && isReady && styles.pressed]}
      {...(!isReady && keepsKeyboard)}
    >
      <Icon name="gift-outline" size={24} color={colors.accent} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // As high as the field, so that nothing moves when the send button takes its place.
  gift: { width: 40, height: 38, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
})
