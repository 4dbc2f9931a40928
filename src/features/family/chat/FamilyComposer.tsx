import { useStore } from 'zustand'
import { useStoreValue } from '@/core/valueStore'
import { ComposerBar, keepsKeyboard } from '@/features/chat/composer/ComposerBar'
import { StartButton } from '@/features/chat/inbox/StartButton'
import { useText } from '@/i18n/useText'
import type { FamilyChat } from './familyChat'

const MAX_LENGTH = 500

/** Writes to the whole family. */
export function FamilyComposer({ chat }: { chat: FamilyChat }) {
  const t = useText('screens')
  const text = useStoreValue(chat.field)
  const isSendingText = useStore(chat.state, (state) => state.isSendingText)
  const isSendingPhoto = useStore(chat.state, (state) => state.isSendingPhoto)
  return (
    <ComposerBar
      value={text}
      placeholder={t('familyChat.placeholder')}
      maxLength={MAX_LENGTH}
      maxHeight={100}
      left={
        <StartButton
          icon="image-outline"
          label={t('components:chatDetail.sendPhotos')}
          busy={isSendingPhoto}
          onPress={chat.sendPhoto}
          {...keepsKeyboard}
        />
      }
      disabled={isSendingText || !text.trim()}
      onChangeText={chat.field.set}
      onSend={() => chat.sendText(text) && chat.field.set('')}
    />
  )
}
