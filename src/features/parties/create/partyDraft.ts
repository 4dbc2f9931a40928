import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { isLost, newKey } from '@/core/calls/requestKeys'
import { whileSignedIn } from '@/core/whileSignedIn'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import { type NewParty, publishParty } from '../partiesApi'
import { type FormRules, hoursIn, type PartyForm, typeIn } from './partyForm'

type PartyRequest = { party: NewParty; key: string }

type Draft = PartyForm & {
  /** Details, then poster and price. */
  step: 1 | 2
  /** "unanswered": it may have been paid for, and nobody knows. */
  state: 'written' | 'sending' | 'unanswered' | 'published'
  /** What has gone out and isn't answered yet. */
  request: PartyRequest | null
}

const empty: Draft = {
  type: null,
  topic: '',
  description: '',
  startAt: null,
  durationHours: null,
  poster: null,
  step: 1,
  state: 'written',
  request: null,
}

/** The party that is being announced. It ends with its page, unless it is on its way: it costs coins. */
export const usePartyDraft = create<Draft>(() => empty)

/** Until the server has answered, the form stays what was sent, and is sent again under the same key. */
export const isLocked = ({ state }: Draft): boolean => state !== 'written'

export const showStep = (step: Draft['step']): void => usePartyDraft.setState({ step })

export function changeDraft(change: Partial<Omit<PartyForm, 'poster'>>): void {
  if (!isLocked(usePartyDraft.getState())) usePartyDraft.setState(change)
}

let openPages = 0

/** Until the function it gives is called. */
export function openDraft(): () => void {
  openPages++
  return () => {
    openPages--
    const { state } = usePartyDraft.getState()
    if (openPages === 0 && (state === 'written' || state === 'published')) dropDraft()
  }
}

export function dropDraft(): void {
  const { poster } = usePartyDraft.getState()
  usePartyDraft.setState(empty)
  if (poster) ownFiles.release(poster.uri)
}
onSessionEnd(dropDraft)

/** One that is chosen when the page has closed comes too late. */
export function setPoster(poster: PickedFile): void {
  const draft = usePartyDraft.getState()
  const isLate = openPages === 0 || isLocked(draft)
  if (!isLate) usePartyDraft.setState({ poster })
  const unused = isLate ? poster : draft.poster
  if (unused) ownFiles.release(unused.uri)
}

/** What the button sends: the very request that has no answer yet, else a new one. Null while something is missing. */
export function requestIn(draft: Draft, rules: FormRules): PartyRequest | null {
  const { request, topic, description, startAt, poster } = draft
  const type = typeIn(draft, rules)?.key
  if (request) return request
  if (!type || startAt === null || !poster) return null
  const words = { topic: topic.trim(), description: description.trim() }
  return { party: { type, ...words, startAt, durationHours: hoursIn(draft, rules), poster }, key: newKey() }
}

/** One of several tries, if need be: as long as an answer may still come, the form waits. */
export async function sendRequest(request: PartyRequest): Promise<{ newBalance?: number }> {
  usePartyDraft.setState({ state: 'sending', request })
  try {
    const answer = await whileSignedIn(() => publishParty(request.party, request.key))
    return { newBalance: answer?.balance }
  } catch (error) {
    // By now another person may be at the form.
    if (!isLost(error) && usePartyDraft.getState().request === request) {
      usePartyDraft.setState({ state: 'written', request: null })
    }
    throw error
  }
}
