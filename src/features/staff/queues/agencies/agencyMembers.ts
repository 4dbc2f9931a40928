import type { StaffAgency, StaffAgencyMember } from '@protocol/staffQueues'
import { nameOf } from '../../staffText'

type Member = StaffAgencyMember | string

/** The service knows who it is by name, or by nothing but an id. */
export function memberName(member: Member): string {
  const user = (typeof member === 'object' && member.user) || member
  return typeof user === 'string' ? user.slice(-6) : nameOf(user, user._id?.slice(-6))
}

/** What is known of their membership. */
export const termsOf = (member: Member): StaffAgencyMember => (typeof member === 'object' ? member : {})

export const agencyCounts = ({ broadcasterCount, broadcasters, assistantCount, assistants }: StaffAgency): string =>
  `Yayıncı ${broadcasterCount ?? broadcasters?.length ?? 0} · Asistan ${assistantCount ?? assistants?.length ?? 0}`
