import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { tellVerdict } from '../notifications/verdicts'
import { tellOfLook } from '../room/looks/tellOfLook'
import { isNicknameTaken, refuseNickname } from './accounts'

export type NicknameChange = {
  _id: string
  at: number
  oldName: string
  newName: string
  /** "auto": nobody had to look at it. "admin" and "reset": the staff chose it. */
  status: 'pending' | 'approved' | 'rejected' | 'auto' | 'admin' | 'reset'
}

declare module '../core/db' {
  interface Db {
    /** By person, the newest first. */
    nicknameChanges: Map<string, NicknameChange[]>
  }
}

export function noteNickname(
  { clock, db: { nicknameChanges } }: Pick<Service, 'clock' | 'db'>,
  { _id, username = '' }: SessionUser,
  newName: string,
  status: NicknameChange['status'],
): void {
  const change = { _id: randomUUID(), at: clock.now(), oldName: username, newName, status }
  nicknameChanges.set(_id, [change, ...(nicknameChanges.get(_id) ?? [])])
}

/** What the staff have approved once passes without them. */
const isKnown = ({ nicknameChanges }: Db, name: string): boolean =>
  [...nicknameChanges.values()].flat().some(({ newName, status }) => status === 'approved' && newName === name)

export function refuseNewNickname({ clock, db }: Service, user: SessionUser, nickname: string): void {
  const { pendingNickname, nextNicknameChangeAt = '' } = user
  if (pendingNickname && pendingNickname !== nickname) {
    refuse('NICKNAME_PENDING', 'Your previous nickname has not been approved yet.', 409)
  }
  if (Date.parse(nextNicknameChangeAt) > clock.now()) {
    refuse('NICKNAME_LOCKED', 'You cannot change your nickname yet.', 409)
  }
  refuseNickname(db, nickname, user)
}

export function submitNickname(service: Service, user: SessionUser, nickname: string): void {
  user.pendingNickname = nickname
  noteNickname(service, user, nickname, 'pending')
}

/** Gives somebody a new nickname, or keeps it for the staff. True when it waits. */
export function takeNickname(service: Service, user: SessionUser, nickname: string): boolean {
  const { db } = service
  if (user.pendingNickname === nickname) return true
  // The first one of a new account never waits: it would have none.
  const isFirst = user.profileCompleted !== true
  const isPending = !isFirst && db.approvals.nicknamesWait && !isKnown(db, nickname)
  if (isPending) submitNickname(service, user, nickname)
  else {
    if (!isFirst) noteNickname(service, user, nickname, 'auto')
    user.username = nickname
  }
  return isPending
}

/** The staff's word on a nickname that waits. */
export function decideNickname(service: Service, user: SessionUser, isApproved: boolean, reason?: string): void {
  const { db } = service
  const { _id, pendingNickname: name } = user
  if (!name) return
  if (isApproved && isNicknameTaken(db, name, user)) {
    refuse('USERNAME_EXISTS', 'Bu nicki bu arada başkası aldı.', 409)
  }
  const change = db.nicknameChanges.get(_id)?.find(({ status }) => status === 'pending')
  if (change) change.status = isApproved ? 'approved' : 'rejected'
  user.pendingNickname = undefined
  if (isApproved) {
    user.username = name
    tellOfLook(service, user)
  }
  tellVerdict(service, _id, { about: 'nickname', isApproved, reason, name })
}
