import { seenName } from '@protocol/rules/nickname'
import { getUserId } from '@protocol/rules/roomRoles'
import { fieldsOf, isRecord, knownNumber } from '@/core/records'
import { ageOf } from '@/core/times'
import { i18n } from '@/i18n/i18n'
import { isHiddenName, localizeHiddenName, MASK_AVATAR, resolveDisplayUser } from './hiddenNames'

export type Person = {
  id: string
  name: string
  avatar: string | null
  frame: string | null
  nameEffect: string | null
  vip: number
  wealth: number
  charm: number
  age: number | null
  gender: string | null
  /** The staff role first ("admin", "moderator"), then the business roles. */
  roles: string[]
  online: boolean
  /** Wants to stay unknown: nothing else here is theirs but the id. */
  hidden: boolean
}

export type PersonOptions = {
  name?: string
  avatar?: string
  /** People who hide do so in rooms. On profiles, among friends and visitors they go by their name. */
  byName?: boolean
}

/**
 * One form for every way the server describes a user: profiles, lists, rooms, chats, rankings.
 * Where they keep the same fact under several names, the best source stands first.
 * `name` and `avatar` stand in for missing ones.
 */
export function toPerson(record: unknown, { byName = false, ...fallback }: PersonOptions = {}): Person {
  const id = getUserId(record)
  // Members, visitors and admins come wrapped: { user, role, … }.
  const outer = fieldsOf(record)
  const user = isRecord(outer.user) ? outer.user : outer
  const vip = fieldsOf(user.vip)
  const levels = fieldsOf(user.levelInfo)

  const { isInvisible, displayName, displayAvatar } = resolveDisplayUser(user)
  if (isInvisible && !byName) return { ...unknownPerson, id, name: displayName, avatar: displayAvatar }

  const name = nameIn(user.username, user.userName, user.fullName, user.name, fallback.name)
  // Rankings and parties come masked by the server.
  if (isHiddenName(name)) return { ...unknownPerson, id, name: localizeHiddenName(name), avatar: MASK_AVATAR }

  return {
    id,
    name,
    avatar: text(user.profilePicture, user.userProfilePicture, user.avatar, fallback.avatar),
    frame: text(user.equippedFrameUrl, user.userEquippedFrameUrl, user.frame),
    nameEffect: text(user.equippedNickEffect),
    vip: number(vip.level, user.vipLevel) ?? 0,
    wealth: number(levels.wealthLevel, user.wealthLevel) ?? 0,
    charm: number(levels.charmingLevel, user.charmingLevel) ?? 0,
    age: number(user.age) ?? ageOf(text(user.dateOfBirth)),
    gender: text(user.gender),
    // In rooms `role` is the one in that room, and `appRole` the one in the app.
    roles: rolesOf('appRole' in user ? user.appRole : user.role, user.businessRoles),
    online: user.isOnline === true,
    hidden: false,
  }
}

const unknownPerson = {
  frame: null,
  nameEffect: null,
  vip: 0,
  wealth: 0,
  charm: 0,
  age: null,
  gender: null,
  roles: [],
  online: false,
  hidden: true,
}

const isText = (value: unknown): value is string => typeof value === 'string' && value.trim() !== ''

/** Without what nobody sees of it. */
function nameIn(...values: unknown[]): string {
  for (const value of values) {
    const name = isText(value) ? seenName(value) : ''
    if (name.trim()) return name
  }
  return i18n.t('user')
}

const text = (...values: unknown[]): string | null => values.find(isText) ?? null

const number = (...values: unknown[]): number | null =>
  values.map(knownNumber).find((value) => value !== undefined) ?? null

function rolesOf(staffRole: unknown, businessRoles: unknown): string[] {
  const staff = ['admin', 'moderator'].filter((role) => role === staffRole)
  return Array.isArray(businessRoles) ? [...staff, ...businessRoles.filter(isText)] : staff
}
