import type { FamilyMember } from '@protocol/family'
import { familyRights } from '@protocol/rules/familyRights'
import { type TabRows, useFamilyPage } from '../page/familyPage'
import { MemberRow } from './MemberRow'
import { useMemberMenu } from './useMemberMenu'

/** Everybody in the family, the leader first, applicants last. */
export function useMembersTab(): TabRows {
  const { members, viewerId, viewerRole } = useFamilyPage()
  const openMenu = useMemberMenu()
  const hasMenu = ({ user, role }: FamilyMember) =>
    !!user?._id && String(user._id) !== viewerId && familyRights(viewerRole, role).kick

  return {
    rows: members.map((member) => ({
      key: member._id,
      render: () => <MemberRow member={member} onMenu={hasMenu(member) ? openMenu : undefined} />,
    })),
  }
}
