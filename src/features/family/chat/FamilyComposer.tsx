import { StyleSheet, Text } from 'react-native'
import { useStore } from 'zustand'
import { useStoreValue } from '@/core/valueStore'
import { ComposerBar, keepsKeyboard } from '@/features/chat/composer/ComposerBar'
import { StartButton } from '@/features/chat/inbox/StartButton'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'
import type { FamilyChat } from './familyChat'

const MAX_LENGTH = 500

/** Writes to the whole family. */
export function FamilyComposer({ chat }: { chat: FamilyChat }) {
  const t = useText('screens')
  const text = useStoreValue(chat.field)
  const isSendingText = useStore(chat.state, (state) => state.isSendingText)
  const isSendingPhoto = useStore(chat.state, (state) => state.isSendingPhoto)
  const { length } = text.trim()
  // Words that never arrived come back before what has been typed since.
  const isTooLong = length > MAX_LENGTH
  return (
    <ComposerBar
      value={text}
      placeholder={t('familyChat.placeholder')}
      maxLength={MAX_LENGTH}
      maxHeight={100}
      above={isTooLong && <Text style={styles.length}>{`${length}/${MAX_LENGTH}`}</Text>}
      left={
        <StartButton
          icon="image-outline"
          label={t('components:chatDetail.sendPhotos')}
          busy={isSendingPhoto}
          onPress={chat.sendPhoto}
          {...keepsKeyboard}
        />
      }
      disabled={isSendingText || length === 0 || isTooLong}
      onChangeText={chat.field.set}
      onSend={() => chat.sendText(text) && chat.field.set('')}
    />
  )
}

const styles = StyleSheet.create({
  length: { ...typography.caption, paddingTop: spacing.s6, color: colors.error, textAlign: 'center' },
})
