import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import type { NewParty } from '../partiesApi'
import { type FormRules, hoursIn, type PartyForm, typeIn } from './partyForm'

type Draft = PartyForm & {
  /** Details, then poster and price. */
  step: 1 | 2
  /** "sending": until its end is known. */
  state: 'written' | 'sending' | 'published'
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
}

/** The party that is being announced: there again when people come back to it, until it is published or their session ends. */
export const usePartyDraft = create<Draft>(() => empty)

/** What is on its way stays what was sent. */
export const isLocked = ({ state }: Draft): boolean => state !== 'written'

export const markDraft = (state: Draft['state']): void => usePartyDraft.setState({ state })

export const showStep = (step: Draft['step']): void => usePartyDraft.setState({ step })

export function changeDraft(change: Partial<Omit<PartyForm, 'poster'>>): void {
  if (!isLocked(usePartyDraft.getState())) usePartyDraft.setState(change)
}

/** A page has gone, and with it what it showed as published. */
export function leaveDraft(): void {
  if (usePartyDraft.getState().state === 'published') dropDraft()
}

export function dropDraft(): void {
  const { poster } = usePartyDraft.getState()
  usePartyDraft.setState(empty)
  if (poster) ownFiles.release(poster.uri)
}
onSessionEnd(dropDraft)

/** One that is chosen when the party is on its way comes too late. */
export function setPoster(poster: PickedFile): void {
  const draft = usePartyDraft.getState()
  const isLate = isLocked(draft)
  if (!isLate) usePartyDraft.setState({ poster })
  const unused = isLate ? poster : draft.poster
  if (unused) ownFiles.release(unused.uri)
}

/** What the button sends. Null while something is missing. */
export function partyIn(draft: PartyForm, rules: FormRules): NewParty | null {
  const { topic, description, startAt, poster } = draft
  const type = typeIn(draft, rules)?.key
  if (!type || startAt === null || !poster) return null
  const words = { topic: topic.trim(), description: description.trim() }
  return { type, ...words, startAt, durationHours: hoursIn(draft, rules), poster }
}
