/*
 * Connects the shared composer bar to one staff chat. The text lives in the chat's reply store and
 * not in this component, so a draft is there again when the composer is mounted anew. Text and
 * photos go out through the thread, and a line with status sending holds back both.
 */
import { ApiError } from '@protocol/apiError'
import { useStoreValue } from '@/core/valueStore'
import { ComposerBar, keepsKeyboard } from '@/features/chat/composer/ComposerBar'
import { StartButton } from '@/features/chat/inbox/StartButton'
import { pickSupportPhoto } from '@/features/support/chat/pickSupportPhoto'
import type { SupportLine } from '@/features/support/chat/supportLines'
import { MAX_REPLY, type StaffChat, tellRefused } from './staffChat'

type StaffComposerProps = { chat: StaffChat; lines: readonly SupportLine[]; onCanned: () => void }

/** Answers whoever asks. */
export function StaffComposer({ chat: { reply, thread }, lines, onCanned }: StaffComposerProps) {
  const text = useStoreValue(reply)
  const typed = text.trim()
  const isBusy = lines.some(({ status }) => status === 'sending')

  const send = () => {
    if (!typed || isBusy) return
    // Emptied at once, without waiting for the answer; typed still holds the trimmed text for the
    // next line.
    reply.set('')
    thread.sendText(typed)
  }
  const sendPhoto = async () => {
    // The picker reports a failure as a bare code. Wrapped in an ApiError, it takes the same way
    // through tellRefused as a refused reply. Without a photo nothing is sent.
    const photo = await pickSupportPhoto((error) => tellRefused(new ApiError('refused', '', { error })))
    if (photo) thread.sendPhoto(photo)
  }
  return (
    <ComposerBar
      value={text}
      placeholder="Cevap yaz…"
      maxLength={MAX_REPLY}
      maxHeight={120}
      left={
        <>
          <StartButton icon="flash-outline" label="Hazır cevaplar" onPress={onCanned} {...keepsKeyboard} />
          <StartButton
            icon="image-outline"
            label="Fotoğraf gönder"
            disabled={isBusy}
            onPress={sendPhoto}
            {...keepsKeyboard}
          />
        </>
      }
      busy={isBusy}
      disabled={isBusy || typed === ''}
      onChangeText={reply.set}
      onSend={send}
    />
  )
}
