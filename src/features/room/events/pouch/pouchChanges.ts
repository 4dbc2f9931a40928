import type { LuckyPouch, PouchGrabResult, PouchServerEvents } from '@protocol/pouches'
import { isRecord, textIn } from '@/core/records'
import { mapKeepIdentity } from '@/features/visit/people/seats'
import type { PouchRoom, PouchStep } from './pouchState'

type Changes = {
  [Name in 'pouch:new' | 'pouch:active' | 'pouch:ended']: (room: PouchRoom, data: PouchServerEvents[Name]) => PouchRoom
}

const changes: Changes = {
  'pouch:new': (room, pouch) =>
    room.pouches.some(({ id }) => id === pouch.id)
      ? room
      : withPouches(room, [...room.pouches, ...open(room, [pouch])]),
  'pouch:active': (room, { id: openId }) =>
    withPouches(
      room,
      mapKeepIdentity(room.pouches, (pouch) => (pouch.id === openId ? { ...pouch, status: 'active' } : pouch)),
    ),
  'pouch:ended': (room, { id }) => without(room, id),
}

/** What an event does to the room's pouches. Of all other events it does nothing. */
export function changePouches(room: PouchRoom, { name, data }: { name: string; data: unknown }): PouchRoom {
  const change = Object.hasOwn(changes, name) ? changes[name as keyof Changes] : undefined
  return change ? (change as (room: PouchRoom, data: unknown) => PouchRoom)(room, data) : room
}

/** The server's list in place of ours, with the events that came since it was asked for on top. */
export function resyncPouches(
  room: PouchRoom,
  list: unknown,
  events: readonly { name: string; data: unknown }[] = [],
): PouchRoom {
  return Array.isArray(list) ? events.reduce(changePouches, withPouches(room, open(room, list))) : room
}

export const openCard = (room: PouchRoom): PouchRoom => {
  const [pouch] = room.pouches
  return pouch ? { ...room, pouchCard: { pouch, step: 'ready' } } : room
}

/** How the pouch on the card goes on. Whoever has closed it, or opened another one, isn't told. */
export function moveCard(room: PouchRoom, pouchId: string, step: PouchStep): PouchRoom {
  const card = room.pouchCard
  return card?.pouch.id === pouchId ? { ...room, pouchCard: { pouch: card.pouch, ...step } } : room
}

/** What came out. After "too late" the pouch returns if the server still lists it. */
export function settleGrab(room: PouchRoom, pouchId: string, answer: PouchGrabResult | null): PouchRoom {
  const step = outcomeOf(answer)
  const { collectedPouches } = room
  return without(
    {
      ...moveCard(room, pouchId, step),
      collectedPouches: step.step === 'late' ? collectedPouches : [...collectedPouches, pouchId],
    },
    pouchId,
  )
}

function outcomeOf(answer: PouchGrabResult | null): PouchStep {
  if (answer?.ok === true) return { step: 'won', amount: Number(answer.amount) || 0 }
  if (answer?.reason === 'stamped') return { step: 'stamped', mainName: textIn(answer, 'mainName') ?? '' }
  return { step: 'late' }
}

/** Only those that can be told apart, and that we haven't had. */
const open = ({ collectedPouches }: PouchRoom, pouches: readonly unknown[]): LuckyPouch[] =>
  (pouches as LuckyPouch[]).filter((pouch) => isRecord(pouch) && pouch.id && !collectedPouches.includes(pouch.id))

const without = (room: PouchRoom, id: string): PouchRoom =>
  withPouches(
    room,
    room.pouches.filter((pouch) => pouch.id !== id),
  )

/** A card that waits for its press follows its pouch. */
function withPouches(room: PouchRoom, pouches: readonly LuckyPouch[]): PouchRoom {
  const { pouchCard } = room
  if (pouchCard?.step !== 'ready') return { ...room, pouches }
  const pouch = pouches.find(({ id }) => id === pouchCard.pouch.id)
  return { ...room, pouches, pouchCard: pouch ? { pouch, step: 'ready' } : null }
}
