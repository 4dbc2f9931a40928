import type { UserServerEvents } from '@protocol/users'
import { isRecord } from '@/core/records'
import { type Person, toPerson } from '@/features/people/toPerson'

/** Somebody who asks to be a friend of the viewer. */
export type RequestRow = { id: string; person: Person; followerCount: number }

export function toRequestRows(records: unknown): RequestRow[] {
  if (!Array.isArray(records)) return []
  return records.flatMap((record) => {
    const person = toPerson(record, { byName: true })
    const count = isRecord(record) ? Number(record.followerCount) : 0
    return person.id ? [{ id: person.id, person, followerCount: count || 0 }] : []
  })
}

/** The newest stands first. Whoever has asked before stays in their place. */
export function addRequest(
  rows: readonly RequestRow[],
  event: UserServerEvents['friend_request_received'],
): readonly RequestRow[] {
  const [row] = toRequestRows([
    {
      _id: event.senderId,
      username: event.senderUsername,
      fullName: event.senderName,
      profilePicture: event.senderProfilePicture,
      age: event.senderAge,
      gender: event.senderGender,
      vipLevel: event.senderVipLevel,
      vip: event.senderVip,
      levelInfo: event.senderLevelInfo,
    },
  ])
  return !row || rows.some(({ id }) => id === row.id) ? rows : [row, ...rows]
}

export const withoutRequest = (rows: readonly RequestRow[], userId: string | undefined): readonly RequestRow[] =>
  rows.some(({ id }) => id === userId) ? rows.filter(({ id }) => id !== userId) : rows
