/*
 * Decides who may enter a family, rise in it or leave it, and carries that out. Refusals come
 * before any change, so a refused request leaves the families as they were. An application is an
 * entry in the same map as the members, with the role 'apply': join replaces it with a real
 * membership, a decline just deletes it. Founders pass through join as well, and members who leave
 * or are removed go through end, which also cuts them off from the chat.
 */
import type { SessionUser } from '@protocol/auth'
import { type FamilyRole, familyRights } from '@protocol/rules/familyRights'
import { plainText } from '@/ui/text/plainText'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { idOf } from '../people/samplePeople'
import { chatOf } from './chat'
import {
  applicantsOf,
  checkRight,
  familyOf,
  isFull,
  isSimulated,
  leaderOf,
  newFamily,
  newMember,
  ownFamily,
  refuseWhileOff,
  type StoredFamily,
} from './families'
import { ownPicture } from './pictures'
import { count } from './tasks'

const FOUNDER_LEVEL = 5
const SHORTEST_NAME = 2
const LONGEST_NAME = 12
const LONGEST_ANNOUNCEMENT = 100
/** Simulated leaders think about it for a moment. */
const ACCEPT_MS = 2000

type Words = { name?: unknown; announcement?: unknown }

/** `own`: the family that bears the name already. */
function checkWords({ families }: Db, words: Words, own?: StoredFamily) {
  const name = String(words.name ?? '').trim()
  const announcement = String(words.announcement ?? '').trim()
  // Two characters are asked of a new family only; an existing one may keep or take a name of one.
  // Both count after trimming.
  if (name.length < (own ? 1 : SHORTEST_NAME)) refuse('NAME_REQUIRED', 'The family needs a name.')
  if (name.length > LONGEST_NAME) refuse('NAME_TOO_LONG', `A name has at most ${LONGEST_NAME} characters.`)
  if (announcement.length > LONGEST_ANNOUNCEMENT) {
    refuse('VALIDATION_ERROR', `An announcement has at most ${LONGEST_ANNOUNCEMENT} characters.`)
  }
  // The family's own name is passed over, or saving just a new announcement would be refused as a
  // name already taken.
  const isTaken = [...families.values()].some((family) => family !== own && plainText(family.name) === plainText(name))
  if (isTaken) refuse('NAME_TAKEN', 'Another family has this name.', 409)
  return { name, announcement }
}

export function found(service: Service, user: SessionUser, wish: Words & { emblem?: string }): StoredFamily {
  const { clock, db } = service
  refuseWhileOff(db)
  refuseMember(db, user)
  // Somebody without levelInfo counts as level 0 and is refused; level 5 itself is enough.
  if ((user.levelInfo?.wealthLevel ?? 0) < FOUNDER_LEVEL) {
    const message = `Founders have at least wealth level ${FOUNDER_LEVEL}.`
    refuse('WEALTH_TOO_LOW', message, 403, { required: FOUNDER_LEVEL })
  }
  const { name, announcement } = checkWords(db, wish)
  // The picture must have been uploaded by the same person beforehand. What is kept is the short
  // address that ownPicture cuts out, not the whole one the app sent.
  const emblem = wish.emblem ? ownPicture(db, user, wish.emblem) : undefined
  const family = newFamily(idOf(`${name} ${user._id} ${clock.now()}`), name, { announcement, emblem })
  db.families.set(family._id, family)
  join(service, family, user, 'patriarch')
  return family
}

function refuseMember(db: Db, { _id }: SessionUser): void {
  if (familyOf(db, _id)) refuse('ALREADY_IN_FAMILY', 'You are already a member of a family.', 409)
}

export function describe(db: Db, user: SessionUser, family: StoredFamily, words: Words): void {
  checkRight(family, user, 'edit')
  // Replaces both texts together: a request without an announcement empties it, and one without a
  // name is refused.
  Object.assign(family, checkWords(db, words, family))
}

/** A second press changes nothing. */
export function apply(service: Service, user: SessionUser, family: StoredFamily): void {
  const { clock, db } = service
  refuseWhileOff(db)
  // Stands before the other checks, so a repeated press succeeds quietly even if the family has
  // filled up meanwhile.
  if (family.members.get(user._id)?.role === 'apply') return
  refuseMember(db, user)
  refuseFull(family)
  const application = newMember(family._id, user._id, 'apply', clock.now())
  family.members.set(user._id, application)
  if (!isSimulated(service, leaderOf(family)?.userId)) return
  // Compares the entry itself and not just its role. If the application was answered, or dropped
  // because the person joined elsewhere, or replaced by a newer one within the two seconds,
  // nothing happens. If the family is full by then, the application simply stays open.
  clock.at(clock.now() + ACCEPT_MS, () => {
    if (family.members.get(user._id) === application && !isFull(family)) join(service, family, user)
  })
}

function refuseFull(family: StoredFamily): void {
  if (isFull(family)) refuse('FAMILY_FULL', 'This family has no free place.', 409)
}

export function answer(service: Service, user: SessionUser, applicationId: string, isYes: boolean): void {
  refuseWhileOff(service.db)
  const family = ownFamily(service.db, user)
  checkRight(family, user, 'manage')
  // Looked for only in the family of whoever answers, so the id of another family's application is
  // not found.
  const application = applicantsOf(family).find(({ _id }) => _id === applicationId)
  const applicant =
    service.db.people.get(application?.userId ?? '') ??
    refuse('APPLICATION_NOT_FOUND', 'This application is no longer open.', 404)
  if (!isYes) {
    family.members.delete(applicant._id)
    return
  }
  // Needed for a yes only. Applicants take up no place, so more can be waiting than fit.
  refuseFull(family)
  join(service, family, applicant)
}

/** Whatever else they have applied for is over. */
export function join(service: Service, family: StoredFamily, user: SessionUser, role: FamilyRole = 'member'): void {
  const { clock, connections, db } = service
  // Runs through this family too. With the old entry deleted, the new one goes to the end of the
  // map; set over it, it would keep the place of the application and break the order in which
  // members came.
  for (const { members } of db.families.values()) {
    if (members.get(user._id)?.role === 'apply') members.delete(user._id)
  }
  family.members.set(user._id, newMember(family._id, user._id, role, clock.now()))
  tellManagers(service, family, user, 'familyMemberJoined')
  // The login task is otherwise counted when a connection opens or a minute passes. Whoever is
  // online already gets it at once.
  if (connections.of(user._id).length > 0) count(service, user._id, 'login')
}

/** Their apps hear nothing more of the family. */
function end(service: Service, family: StoredFamily, user: SessionUser): void {
  const { push } = service
  family.members.delete(user._id)
  push.leaveRoom(chatOf(family), user._id)
  // Sent to the person and not to the chat's room, which they have just been taken out of.
  push.toUser(user._id, 'family:membership_ended', { familyId: family._id })
}

export function leave(service: Service, user: SessionUser): void {
  const family = ownFamily(service.db, user)
  if (!familyRights(family.members.get(user._id)?.role).leave) {
    refuse('LEADER_STAYS', 'A family’s leader cannot leave it.', 403)
  }
  end(service, family, user)
  // Comes after end: the managers are looked up in the map, so whoever has left gets no news of
  // their own leaving.
  tellManagers(service, family, user, 'familyMemberLeft')
}

const memberCalled = ({ members }: StoredFamily, userId: string) =>
  members.get(userId) ?? refuse('MEMBER_NOT_FOUND', 'They are no longer in the family.', 404)

/** Whoever has only applied is declined by it. */
export function kick(service: Service, user: SessionUser, family: StoredFamily, userId: string): void {
  const member = memberCalled(family, userId)
  // The right depends on both roles, so the member has to be found first.
  checkRight(family, user, 'kick', member)
  const person = service.db.people.get(userId)
  // An applicant is not in the chat and hears nothing of it. The same short way serves an id with
  // no person behind it, since end needs one.
  if (member.role === 'apply' || !person) family.members.delete(userId)
  else end(service, family, person)
}

/** Asked twice, it is done once. */
export function setRole(user: SessionUser, family: StoredFamily, userId: string, role: unknown): void {
  checkRight(family, user, 'edit')
  const member = memberCalled(family, userId)
  // The role comes unchecked from the request. Leadership can't be handed over here, as
  // 'patriarch' is refused like any unknown word.
  if (role !== 'admin' && role !== 'member') refuse('VALIDATION_ERROR', 'There is no such role.')
  if (member.role === role) return
  // Raising a member to 'admin' asks for 'promote', turning an admin into a 'member' asks for
  // 'demote'.
  checkRight(family, user, role === 'admin' ? 'promote' : 'demote', member)
  member.role = role
}

type Coming = 'familyMemberJoined' | 'familyMemberLeft'

function tellManagers(service: Service, { members }: StoredFamily, { _id }: SessionUser, i18nKey: Coming): void {
  const type = i18nKey === 'familyMemberJoined' ? 'family_member_joined' : 'family_member_left'
  for (const { userId, role } of members.values()) {
    if (familyRights(role).manage) notify(service, userId, { type, from: _id, i18nKey })
  }
}
