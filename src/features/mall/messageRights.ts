import { onSessionEnd } from '@/core/buses'
import { call } from '@/core/calls/call'
import { knownNumber } from '@/core/records'
import { createValueStore, useStoreValue } from '@/core/valueStore'

/** Packs of messages that cost something: pictures in a room, and messages that fly over it. */
export type PackKind = 'room_image' | 'flying_msg'

/** What is left of the packs, as far as it is known. Rooms and the mall both sell them, and use them up. */
const rights = createValueStore<Partial<Record<PackKind, number>>>({})
onSessionEnd(() => rights.set({}))

export const useMessageRights = (kind: PackKind): number | undefined => useStoreValue(rights)[kind]

/** Takes what an answer says; anything but a number changes nothing. */
export function setMessageRights(kind: PackKind, left: unknown): void {
  const count = knownNumber(left)
  if (count !== undefined && rights.get()[kind] !== count) rights.set((known) => ({ ...known, [kind]: count }))
}

/** For whoever keeps them beside other terms. */
export const followMessageRights = (kind: PackKind, take: (left: number) => void): (() => void) =>
  rights.subscribe(() => {
    const left = rights.get()[kind]
    if (left !== undefined) take(left)
  })

/** Reads them from the server. What has been bought or used meanwhile is newer than its answer. Never fails. */
export async function readMessageRights(kind: PackKind): Promise<void> {
  const before = rights.get()
  const answer = await (kind === 'room_image'
    ? call('GET /room-images/quota', { roomId: '' })
    : call('GET /flying-msg/quota')
  ).catch(() => null)
  if (before === rights.get()) setMessageRights(kind, answer?.quota)
}
