import type { NewTicket } from '@protocol/tickets'
import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { unsentPart } from '@/core/keptForSession'
import { whileSignedIn } from '@/core/whileSignedIn'
import { expectCorrection } from '@/platform/screen/lateCorrection'
import { ownFiles } from '@/platform/storage/ownFiles'
import type { Photos } from '@/ui/forms/useAddPhotos'
import { isAbandoned } from '@/ui/sheets/failureText'

export const MAX_PHOTOS = 2

/** The key of what isn't a reply. */
export const NEW_TICKET = 'new'

/** What somebody writes to support. Of a reply, only message and photos count. */
export type TicketDraft = NewTicket & {
  photos: Photos
  /** "picking": photos are still being prepared. */
  state: 'written' | 'picking' | 'sending'
}

const empty: TicketDraft = {
  subject: '',
  message: '',
  category: 'technical',
  priority: 'medium',
  photos: [],
  state: 'written',
}

/** By the id of the ticket that is answered. A reply is still there when somebody comes back to it. */
const useDrafts = create<Record<string, TicketDraft>>(() => ({}))
onSessionEnd(() => Object.keys(useDrafts.getState()).forEach(dropDraft))

export const useTicketDraft = (key: string): TicketDraft => useDrafts((drafts) => drafts[key] ?? empty)

export const draftOf = (key: string): TicketDraft => useDrafts.getState()[key] ?? empty

export const changeDraft = (key: string, change: Partial<TicketDraft>): void =>
  useDrafts.setState({ [key]: { ...draftOf(key), ...change } })

export function dropDraft(key: string): void {
  free(draftOf(key).photos)
  useDrafts.setState({ [key]: empty })
}

const free = (photos: Photos) => {
  for (const { uri } of photos) ownFiles.release(uri)
}

/** A form to fill in. What was begun in it before is in it again. */
export function openNewTicket(subject: string): void {
  const { message, photos, state } = draftOf(NEW_TICKET)
  if (message || photos.length > 0 || state !== 'written') return
  dropDraft(NEW_TICKET)
  changeDraft(NEW_TICKET, { subject })
}

/** Throws what kept it from arriving: then the draft is still there. What has been added meanwhile stays too. */
export async function sendDraft<Answer>(key: string, send: (draft: TicketDraft) => Promise<Answer>): Promise<Answer> {
  const sent = draftOf(key)
  // The text stays until the answer is there, and quick people type on behind it.
  expectCorrection('answer')
  changeDraft(key, { state: 'sending' })
  try {
    const answer = await whileSignedIn(() => send(sent))
    const { message, photos } = draftOf(key)
    const rest = unsentPart(message, sent.message)
    // The field gets empty only now.
    if (!rest) expectCorrection('answer')
    free(sent.photos)
    useDrafts.setState({
      [key]: {
        ...empty,
        message: rest,
        photos: photos.filter((photo) => !sent.photos.includes(photo)),
      },
    })
    return answer
  } catch (error) {
    // By now the drafts are somebody else's.
    if (!isAbandoned(error)) changeDraft(key, { state: 'written' })
    throw error
  }
}
