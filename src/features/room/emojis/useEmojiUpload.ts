/*
 * Chains two actions, picking a file and sending it, and offers them as one `run` and one `busy`.
 * Failures of either end up in `failed`.
 */
import { ApiError } from '@protocol/apiError'
import { textIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { addPersonalEmoji, personalEmojisKey, pickEmoji } from './personalEmojis'

export type EmojiUpload = ReturnType<typeof useEmojiUpload>

/** Adds a GIF to the own emojis, one at a time, and tells how it went. */
export function useEmojiUpload() {
  const t = useText('liveRoom')
  const title = t('emojiSelector.personalTitle')
  const failed = (error: unknown) => {
    // The code with which `pickEmoji` turns down a file that isn't a GIF.
    if (textIn(error, 'code') === 'UNREADABLE') {
      return dialog.tell({ title, message: t('emojiSelector.onlyGif'), tone: 'warning' })
    }
    // Only an `ApiError` with a status adds to the text: 413 becomes " (413)".
    const status = error instanceof ApiError && error.status ? ` (${error.status})` : ''
    return dialog.fail(error, { title, fallback: t('emojiSelector.uploadFailed') + status })
  }
  const adding = useAction({
    send: addPersonalEmoji,
    refresh: [personalEmojisKey],
    done({ isApproved }) {
      const message = isApproved ? t('emojiSelector.emojiAdded') : t('emojiSelector.emojiPending')
      // It took its time: by now they may be writing.
      dialog.tell({ title, message, tone: 'success', isNews: true })
    },
    failed,
  })
  // Without a file, nothing is sent and nothing is said.
  const picking = useAction({ send: pickEmoji, done: (file) => file && adding.run(file), failed })
  // Busy from the picker until the upload is over, so there is no gap in which a second one could
  // start.
  return { run: picking.run, busy: picking.busy || adding.busy }
}
