/*
 * Loads, picks, uploads and removes somebody's own GIFs. An upload takes two steps: `pickEmoji`
 * yields a file, and `addPersonalEmoji` sends it and then releases it. Adding and removing don't
 * touch the cached list; callers refresh it by `personalEmojisKey`.
 */
import type { PersonalEmoji } from '@protocol/emojis'
import { useQuery } from '@tanstack/react-query'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import { textIn } from '@/core/records'
import { useReloadOn } from '@/core/useReloadOn'
import { pickFailure } from '@/platform/pictures/pickFailure'
import { pickMedia } from '@/platform/pictures/pickMedia'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'

export const personalEmojisKey = ['personalEmojis'] as const

const UPLOAD_MS = 60_000

/** Those somebody has uploaded or taken over from others. The last known ones stay when they can't be loaded. */
export function usePersonalEmojis(): readonly PersonalEmoji[] {
  // Without an endless `gcTime` the list would be dropped some time after the last component using
  // it is gone.
  const { data, refetch } = useQuery({
    queryKey: personalEmojisKey,
    queryFn: getPersonalEmojis,
    gcTime: Number.POSITIVE_INFINITY,
  })
  useReloadOn(['requests_updated'], refetch)
  return data ?? []
}

async function getPersonalEmojis(): Promise<PersonalEmoji[]> {
  const answer = await call('GET /emoji/personal/mine', {}, undefined, { strict: true })
  // An answer without a list counts as empty, and entries without an `_id` are dropped, since
  // grids use it as key.
  return Array.isArray(answer?.emojis) ? answer.emojis.filter((emoji) => textIn(emoji, '_id')) : []
}

export const removePersonalEmoji = ({ _id }: { _id: string }) => call('DELETE /emoji/personal/:id', { id: _id })

/** Lets somebody choose a GIF. Undefined when they changed their mind. */
export async function pickEmoji(): Promise<PickedFile | undefined> {
  const [file] = await pickMedia({ kinds: ['image'], maxSide: null })
  // An empty choice ends here as undefined. Any other type of file is released before the error is
  // thrown, as nobody else gets to know its `uri`.
  if (!file || file.type === 'image/gif') return file
  ownFiles.release(file.uri)
  throw pickFailure('UNREADABLE')
}

export async function addPersonalEmoji(file: PickedFile): Promise<{ isApproved: boolean }> {
  const emoji = { ...file, name: file.name || 'emoji.gif' }
  try {
    const answer = await upload('POST /emoji/personal', {}, { emoji }, { strict: true, timeoutMs: UPLOAD_MS })
    return { isApproved: answer?.autoApproved === true }
  } finally {
    // Released after a failure too, so the same file can't be sent again: it has to be picked
    // anew.
    ownFiles.release(file.uri)
  }
}
