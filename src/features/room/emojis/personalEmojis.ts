import type { PersonalEmoji } from '@protocol/emojis'
import { useQuery } from '@tanstack/react-query'
import { call } from '@/core/call'
import { textIn } from '@/core/records'
import { upload } from '@/core/upload'
import { whileSignedIn } from '@/core/whileSignedIn'
import { ownFiles } from '@/platform/ownFiles'
import { pickFailure } from '@/platform/pickFailure'
import { pickMedia } from '@/platform/pickMedia'

export const personalEmojisKey = ['personalEmojis'] as const

const UPLOAD_MS = 60_000

/** Those somebody has uploaded or taken over from others. The last known ones stay when they can't be loaded. */
export function usePersonalEmojis(): readonly PersonalEmoji[] {
  const { data } = useQuery({
    queryKey: personalEmojisKey,
    queryFn: getPersonalEmojis,
    gcTime: Number.POSITIVE_INFINITY,
  })
  return data ?? []
}

async function getPersonalEmojis(): Promise<PersonalEmoji[]> {
  const answer = await call('GET /emoji/personal/mine', {}, undefined, { strict: true })
  return Array.isArray(answer?.emojis) ? answer.emojis.filter((emoji) => textIn(emoji, '_id')) : []
}

export const removePersonalEmoji = ({ _id }: { _id: string }) => call('DELETE /emoji/personal/:id', { id: _id })

/** Lets somebody choose a GIF and uploads it. Null when they changed their mind. */
export async function addPersonalEmoji(): Promise<{ isApproved: boolean } | null> {
  const [file] = await whileSignedIn(() => pickMedia({ kinds: ['image'] }))
  if (!file) return null
  try {
    if (file.type !== 'image/gif') throw pickFailure('UNREADABLE')
    const emoji = { ...file, name: file.name || 'emoji.gif' }
    const options = { strict: true, timeoutMs: UPLOAD_MS } as const
    const answer = await upload('POST /emoji/personal', {}, { emoji }, options)
    return { isApproved: answer?.autoApproved === true }
  } finally {
    ownFiles.release(file.uri)
  }
}
