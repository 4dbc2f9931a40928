/*
 * Keeps the records of uploaded emojis and the lists of who has which, and makes the samples for
 * both. The two are joined by id alone: adding writes the record and then the list, while a
 * verdict finds the uploader by searching the lists. That search works because a waiting emoji is
 * in one list at most.
 */
import { randomUUID } from 'node:crypto'
import type { PersonalEmoji } from '@protocol/emojis'
import type { Db } from '../../core/db'
import type { Service } from '../../core/service'
import { deleteFile } from '../../files/saveFile'
import { tellVerdict } from '../../notifications/verdicts'
import { idOf } from '../../people/samplePeople'

export type StoredEmoji = PersonalEmoji & { createdAt?: string }

const HOUR = 3_600_000

const samples: StoredEmoji[] = [
  { _id: 'fox', name: 'Fox', imageUrl: '/art/emoji/1f98a.webp', status: 'approved' },
  { _id: 'unicorn', name: 'Unicorn', imageUrl: '/art/emoji/1f984.webp', status: 'approved' },
]

const waiting: [guest: string, code: string, hours: number][] = [
  ['guest-31', '1f63c', 1],
  ['guest-76', '1f92c', 6],
  ['guest-128', '1f4b8', 28],
]

/** Two that everybody knows, and three that wait. */
export const sampleEmojis = (now: number): Db['personalEmojis'] =>
  new Map(
    [
      ...samples,
      ...waiting.map(([guest, code, hours]) => ({
        ...{ _id: idOf(`emoji of ${guest}`), imageUrl: `/art/emoji/${code}.webp`, status: 'pending' },
        createdAt: new Date(now - hours * HOUR).toISOString(),
      })),
    ].map((emoji) => [emoji._id, emoji]),
  )

/**
 * The ids are built from the same text as in sampleEmojis, or the lists would point at nothing.
 */
export const sampleEmojiLists = (): Db['emojiLists'] =>
  new Map(waiting.map(([guest]) => [idOf(guest), new Set([idOf(`emoji of ${guest}`)])]))

export const keepEmoji = ({ emojiLists }: Db, userId: string, id: string): void => {
  // An id that is there already keeps its place, as a set ignores duplicates.
  emojiLists.set(userId, new Set([...(emojiLists.get(userId) ?? []), id]))
}

export function addEmoji({ clock, db }: Service, userId: string, imageUrl: string, isPending: boolean): void {
  const _id = randomUUID()
  const status = isPending ? 'pending' : 'approved'
  db.personalEmojis.set(_id, { _id, imageUrl, status, createdAt: new Date(clock.now()).toISOString() })
  keepEmoji(db, userId, _id)
}

/** Of one that waits. Nobody else could take it over so far. */
export const uploaderOf = ({ emojiLists }: Db, id: string): string | undefined =>
  [...emojiLists].find(([, ids]) => ids.has(id))?.[0]

/** The staff's word on one that waits. */
export async function decideEmoji(
  service: Service,
  emoji: StoredEmoji,
  isApproved: boolean,
  reason?: string,
): Promise<void> {
  const { db } = service
  const { _id, imageUrl = '' } = emoji
  // Undefined once the uploader has dropped it from their list. The verdict still holds then, but
  // nobody is told.
  const userId = uploaderOf(db, _id)
  if (isApproved) emoji.status = 'approved'
  else db.personalEmojis.delete(_id)
  if (userId) tellVerdict(service, userId, { about: 'emoji', isApproved, reason })
  if (!isApproved) await deleteFile(imageUrl)
}
