/*
 * Bundles the question, the request and the reload of the own emojis into one action that the
 * caller starts with `run`. A failure is told in a dialog.
 */
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import type { EmojiEntry } from './emojiEntries'
import { personalEmojisKey, removePersonalEmoji } from './personalEmojis'

/** Takes an emoji out of the own ones, after a question. */
export function useRemoval(emoji: EmojiEntry) {
  const t = useText('liveRoom')
  return useAction({
    ask: {
      title: emoji.name ?? '',
      message: t('emojiSelector.deletePersonalQ'),
      yes: t('emojiSelector.remove'),
      no: t('room.cancel'),
      danger: true,
    },
    // Only the `_id` of the emoji is used, so it has to be an own one.
    send: () => removePersonalEmoji(emoji),
    refresh: [personalEmojisKey],
    failed: (error) =>
      dialog.fail(error, {
        title: t('emojiSelector.personalTitle'),
        refused: t('emojiSelector.actionFailed'),
        withCode: false,
      }),
  })
}
