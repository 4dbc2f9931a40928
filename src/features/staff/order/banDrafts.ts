import { useSyncExternalStore } from 'react'
import { onSessionEnd } from '@/core/buses'
import { createValueStore } from '@/core/valueStore'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import { type BanDraft, MAX_EVIDENCE, noBan } from './banChecks'

/** Begun and not sent yet, by whom they are about. Whoever looks at another card in between finds them as they were. */
const drafts = createValueStore<Readonly<Record<string, BanDraft | undefined>>>({})

export const draftOf = (userId: string): BanDraft | undefined => drafts.get()[userId]

const keep = (userId: string, ban: BanDraft | undefined) => drafts.set((all) => ({ ...all, [userId]: ban }))

const release = (files: readonly PickedFile[]) => {
  for (const { uri } of files) ownFiles.release(uri)
}

export const useBanDraft = (userId: string): BanDraft | undefined =>
  useSyncExternalStore(drafts.subscribe, () => draftOf(userId))

export const beginBan = (userId: string): void => keep(userId, noBan)

/** It is sent, or given up. */
export function endBan(userId: string): void {
  release(draftOf(userId)?.evidence ?? [])
  keep(userId, undefined)
}

export function changeBan(userId: string, change: Partial<BanDraft>): void {
  const ban = draftOf(userId)
  if (ban) keep(userId, { ...ban, ...change })
}

/** Comes late: by then the ban may read otherwise, or be no more. */
export function addEvidence(userId: string, picked: readonly PickedFile[]): void {
  const ban = draftOf(userId)
  const room = ban ? MAX_EVIDENCE - ban.evidence.length : 0
  if (ban) changeBan(userId, { evidence: [...ban.evidence, ...picked.slice(0, room)] })
  release(picked.slice(room))
}

export function removeEvidence(userId: string, file: PickedFile): void {
  const evidence = draftOf(userId)?.evidence ?? []
  changeBan(userId, { evidence: evidence.filter((other) => other !== file) })
  release([file])
}

onSessionEnd(() => {
  for (const userId of Object.keys(drafts.get())) endBan(userId)
})
