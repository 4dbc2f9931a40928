import type { SessionUser } from '@protocol/auth'
import type { FamilyPeriod } from '@protocol/family'
import { type FamilyRights, type FamilyRole, familyRights } from '@protocol/rules/familyRights'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { idOf } from '../people/samplePeople'

export type Member = {
  /** While it is open, also the application's. */
  _id: string
  userId: string
  role: FamilyRole
  /** They have seen the chat up to this moment. */
  seenAt: number
}

/** Heat that came at once. What a battle brings is nobody's contribution. */
type Earning = { by?: string; heat: number; at: number }

export type StoredFamilyMessage = {
  _id: string
  from: string
  /** No two of a family have the same: apps ask for what came before one. */
  at: number
  message: string
  imageUrl?: string
  /** What its sender's app calls it. */
  tempId?: string
  /** It stays, so that a repeated request doesn't write it again. */
  isDeleted?: boolean
}

export type StoredFamily = {
  _id: string
  name: string
  announcement: string
  emblem?: string
  /** By the ids of people, in the order in which they came. Those who have applied stand among them. */
  members: Map<string, Member>
  earnings: Earning[]
  /** The oldest first. */
  messages: StoredFamilyMessage[]
}

declare module '../core/db' {
  interface Db {
    families: Map<string, StoredFamily>
    /** Off: nobody founds, joins, calls or fights. */
    familySettings: { isOn: boolean }
  }
}

const WEEK = 7 * 24 * 3_600_000

const grades = [
  { from: 0, places: 50 },
  { from: 500, places: 80 },
  { from: 2000, places: 120 },
  { from: 10_000, places: 200 },
  { from: 50_000, places: 500 },
]

/** A family's grade, and the heat that the next one takes. */
export function gradeAt(heat: number): { level: number; places: number; next?: number } {
  const place = Math.max(
    0,
    grades.findLastIndex(({ from }) => heat >= from),
  )
  return { level: place + 1, places: grades[place]?.places ?? 0, next: grades[place + 1]?.from }
}

export const newMember = (familyId: string, userId: string, role: FamilyRole, seenAt: number): Member => ({
  _id: idOf(`${familyId} ${userId} ${seenAt}`),
  userId,
  role,
  seenAt,
})

export const newFamily = (_id: string, name: string, more: Partial<StoredFamily> = {}): StoredFamily => ({
  _id,
  name,
  announcement: '',
  members: new Map(),
  earnings: [],
  messages: [],
  ...more,
})

/** When a period has begun. */
export const beginningOf = (period: FamilyPeriod, now: number): number => (period === 'all' ? 0 : now - WEEK)

export const heatOf = ({ earnings }: StoredFamily, since = 0): number =>
  earnings.reduce((sum, { heat, at }) => (at > since ? sum + heat : sum), 0)

/** `by`: whose contribution it is. */
export const warm = ({ earnings }: StoredFamily, heat: number, at: number, by?: string): void =>
  void earnings.push({ by, heat, at })

/** What each of them has brought, by the ids of people. */
export function contributionsTo({ earnings }: StoredFamily, since = 0): Map<string, number> {
  const sums = new Map<string, number>()
  for (const { by, heat, at } of earnings) if (by && at > since) sums.set(by, (sums.get(by) ?? 0) + heat)
  return sums
}

export const applicantsOf = ({ members }: StoredFamily): Member[] =>
  [...members.values()].filter(({ role }) => role === 'apply')

/** Those who belong to it. */
export const membersOf = ({ members }: StoredFamily): Member[] =>
  [...members.values()].filter(({ role }) => role !== 'apply')

export const leaderOf = (family: StoredFamily): Member | undefined =>
  membersOf(family).find(({ role }) => role === 'patriarch')

export const isFull = (family: StoredFamily): boolean => membersOf(family).length >= gradeAt(heatOf(family)).places

/** Whoever has only applied belongs to none. */
export function familyOf({ families }: Db, userId: string): StoredFamily | undefined {
  for (const family of families.values()) {
    const role = family.members.get(userId)?.role
    if (role && role !== 'apply') return family
  }
  return undefined
}

export const findFamily = ({ families }: Db, id: string): StoredFamily =>
  families.get(id) ?? refuse('FAMILY_NOT_FOUND', 'This family no longer exists.', 404)

/** The family somebody belongs to, for what only members do. */
export const ownFamily = (db: Db, { _id }: SessionUser): StoredFamily =>
  familyOf(db, _id) ?? refuse('NOT_MEMBER', 'You are not a member of this family.', 403)

/** `target`: to whom it is done. */
export function checkRight(
  { members }: StoredFamily,
  user: SessionUser,
  right: keyof FamilyRights,
  target?: Member,
): void {
  if (familyRights(members.get(user._id)?.role, target?.role)[right]) return
  refuse('FORBIDDEN', 'Your role in the family does not allow this.', 403)
}

/** Nobody has signed in as them. */
export const isSimulated = ({ connections, db }: Service, userId = ''): boolean =>
  db.crowd.has(userId) && connections.of(userId).length === 0

export function refuseWhileOff({ familySettings }: Db): void {
  if (!familySettings.isOn) refuse('FAMILY_DISABLED', 'Families are switched off for now.', 403)
}
