/*
 * Turns stored families into the records that apps receive. Nothing is written here: each record
 * is put together when asked for, from a family's members and earnings and from the people and
 * rooms in db. How much it shows can depend on the viewer, whose role is looked up in the family
 * itself, so somebody who doesn't belong to it sees no applications but their own.
 */
import type { SessionUser } from '@protocol/auth'
import type { Family, FamilyContributionRow, FamilyMember, FamilyPeriod, FamilyRoomEntry } from '@protocol/family'
import { familyRights } from '@protocol/rules/familyRights'
import type { Db } from '../core/db'
import type { Service } from '../core/service'
import { isSecretTo } from '../room/presence'
import { isListed } from '../room/rooms'
import {
  applicantsOf,
  beginningOf,
  contributionsTo,
  gradeAt,
  heatOf,
  leaderOf,
  type Member,
  membersOf,
  type StoredFamily,
} from './families'

/** By name, also those who hide: they belong together. */
export function familyPerson({ people }: Db, userId: string) {
  // An id without a person still gives a record, with no name and an empty playerId. A special id
  // takes the place of the ordinary one.
  const { username, profilePicture, playerId = '', specialId } = people.get(userId) ?? {}
  return { _id: userId, username, profilePicture, playerId: specialId?.value ?? String(playerId) }
}

/** A family as the apps get it. Only managers learn how many have applied. */
export function familyRecord(db: Db, family: StoredFamily, viewerId = ''): Family {
  const { _id, name, announcement, emblem = null, members } = family
  const heat = heatOf(family)
  // With a heat of 520 this gives level 2, 80 places and 2000 as the next step. From 50,000 on
  // there is no next: nextLevelUpScores is then 0 and isMax tells that it is no real goal.
  const { level, places, next } = gradeAt(heat)
  return {
    _id,
    name,
    announcement,
    emblem,
    level,
    memberCount: membersOf(family).length,
    maxMembers: places,
    heat,
    progress: { curScores: heat, nextLevelUpScores: next ?? 0, isMax: next === undefined },
    pendingApplications: familyRights(members.get(viewerId)?.role).manage ? applicantsOf(family).length : undefined,
    patriarch: { username: db.people.get(leaderOf(family)?.userId ?? '')?.username },
  }
}

/** Who has applied stands there for managers and for themselves. */
export function memberRecords(db: Db, { members }: StoredFamily, viewerId: string): FamilyMember[] {
  const { manage } = familyRights(members.get(viewerId)?.role)
  return [...members.values()]
    .filter(({ role, userId }) => role !== 'apply' || manage || userId === viewerId)
    .map(({ _id, role, userId }: Member) => ({ _id, role, user: familyPerson(db, userId) }))
}

/** Where members are, the most of them first. Who can't be found isn't named here. */
export function roomsWith(db: Db, family: StoredFamily, viewer: SessionUser): FamilyRoomEntry[] {
  const rooms = [...db.rooms.values()].filter(isListed).map(({ _id, roomName, coverImage, people }) => {
    // Members whose person isn't on file drop out here, as flatMap swallows the empty list.
    const here = membersOf(family).flatMap(({ userId }) => (people.has(userId) ? (db.people.get(userId) ?? []) : []))
    const members = here.filter((person) => !isSecretTo(db, person, viewer)).map(({ username }) => ({ username }))
    return { _id, roomName, coverImage, members }
  })
  // Comes after the hidden ones are taken out: a room where only they are present vanishes
  // altogether instead of standing there empty and giving them away.
  return rooms
    .filter(({ members }) => members.length > 0)
    .sort((one, other) => other.members.length - one.members.length)
}

/** Those who have brought something, the most first. */
export function contributionRows(
  { clock, db }: Service,
  family: StoredFamily,
  period: FamilyPeriod,
): FamilyContributionRow[] {
  const sums = contributionsTo(family, beginningOf(period, clock.now()))
  // Starts from those who belong now. What former members brought still counts in the family's
  // heat but gets no row, so the rows may add up to less.
  return membersOf(family)
    .map(({ role, userId }) => ({ role, user: familyPerson(db, userId), contribution: sums.get(userId) ?? 0 }))
    .filter(({ contribution }) => contribution > 0)
    .sort((one, other) => other.contribution - one.contribution)
    .map((row, place) => ({ ...row, rank: place + 1 }))
}
