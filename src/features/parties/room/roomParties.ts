import type { Party } from '@protocol/parties'
import { dayKey } from '@/core/times'
import type { PartyLine } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { addRoomLine } from '@/features/visit/chat/roomMessages'
import { currentRoomId } from '@/features/visit/roomVisit'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { kv } from '@/platform/storage/kv'
import { isParty } from '../isParty'
import { getRoomParty } from '../partiesApi'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** The party that goes on here, and the next one. */
    parties: { live: Party | null; next: Party | null }
    /** The party that a card welcomes to. It shows only while that party goes on. */
    welcomeTo: string | null
  }
}
addRoomState({ parties: { live: null, next: null }, welcomeTo: null })

/** The card comes once the room has been seen. */
const WELCOME_AFTER_MS = 1200
/** The chat's earlier lines, which take the place of all there are, have come by then. */
const AFTER_HISTORY_MS = 2500

let latest = 0

/** Those the chat has told of, each in every state it has had. */
const told = new Set<string>()
visit.onStart(() => told.clear())

/**
 * Takes over the room's parties from the server, when somebody comes or comes back ("enter"), or when it has news.
 * What fails changes nothing: the next time asks again.
 */
export async function refreshRoomParties(reason: 'enter' | 'event'): Promise<void> {
  const { signal } = visit
  const roomId = currentRoomId()
  if (!roomId || signal.aborted) return
  // The chat begins anew too.
  if (reason === 'enter') told.clear()
  latest += 1
  const mine = latest
  const answer = await getRoomParty(roomId).catch(() => null)
  if (answer === null || signal.aborted || mine !== latest) return

  const live = isParty(answer?.live) ? answer.live : null
  const next = isParty(answer?.next) ? answer.next : null
  useRoom.setState({ parties: { live, next } })
  tellChat(live ?? next, reason === 'enter' ? AFTER_HISTORY_MS : 0)
  if (live) await welcome(live)
}

function tellChat(party: Party | null, afterMs: number): void {
  if (!party) return
  const { id: partyId, topic, startAt, status, subscribed, subscriberCount, isMine } = party
  const partyInfo = { partyId, topic, startAt, status, subscribed, subscriberCount, isMine }
  const state = stateOf(partyInfo)
  if (told.has(state)) return
  told.add(state)
  visit.after(afterMs, () => {
    const { live, next } = useRoom.getState().parties
    // Meanwhile it may have begun, which the chat knows by then.
    const isTrue = [live, next].some((now) => now?.id === partyId && now.status === status)
    const isThere = messagesStore.get().some((line) => line.type === 'party' && stateOf(line.partyInfo) === state)
    if (isTrue && !isThere) addRoomLine({ type: 'party', text: '', partyInfo })
  })
}

const stateOf = ({ partyId, status }: PartyLine['partyInfo']) => `${partyId}:${status}`

/** Guests are welcomed once a day, also when they leave before they see it. */
async function welcome({ id, isMine }: Party): Promise<void> {
  if (isMine) return
  const { signal } = visit
  const isNew = await markDay(`party_welcome:${id}:${today()}`).catch(() => false)
  if (isNew && !signal.aborted) visit.after(WELCOME_AFTER_MS, () => useRoom.setState({ welcomeTo: id }))
}

/** "2026-3-5", as older versions of the app have stored it. */
const today = () => dayKey(Date.now()).replaceAll('-0', '-')

async function markDay(key: string): Promise<boolean> {
  if (await kv.get(key)) return false
  await kv.set({ [key]: '1' })
  return true
}
