import { hiddenNumberOf } from '@/features/people/hiddenNames'
import { type Person, toPerson } from '@/features/people/toPerson'
import type { RoomMember } from '@/features/visit/roomTypes'

/** The room's admins, completed from what is known of them as members. */
export function adminRows(admins: readonly unknown[], members: readonly RoomMember[]): Person[] {
  const membersById = new Map(members.map((member) => [member.id, member]))
  return admins.flatMap((entry) => {
    const admin = toPerson(entry)
    return admin.id ? complete(admin, membersById.get(admin.id)) : []
  })
}

function complete(admin: Person, member: RoomMember | undefined): Person {
  if (admin.hidden || !member) return admin
  // They hide by now, which the list of admins doesn't know yet.
  if (member.isInvisible) return toPerson({ _id: admin.id, isInvisible: true, hiddenId: hiddenNumberOf(member.name) })
  return {
    ...admin,
    age: admin.age ?? member.age,
    gender: admin.gender ?? member.gender,
    vip: admin.vip || member.vipLevel,
    wealth: admin.wealth || member.wealthLevel,
    charm: admin.charm || member.charmingLevel,
  }
}
