import { getUserId } from '@protocol/rules/roomRoles'
import { useDeferredValue, useState } from 'react'
import type { RoomMember } from '@/features/visit/roomTypes'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import type { PagedListState } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { MemberLine } from './MemberLine'
import { MemberMenu, type MenuTarget } from './MemberMenu'
import { groupOnlineMembers, type MemberRow, searchMembers } from './memberGroups'
import { PeopleLines } from './PeopleLines'

export type MembersTab = 'online' | 'member'

type MemberTabsProps = {
  tab: MembersTab
  onTab: (tab: MembersTab) => void
  search: string
  /** Of the host. */
  followers: PagedListState<RoomMember>
  openCard: (userId: string) => void
  close: () => void
}

const none: never[] = []

/** Everybody who is here, and everybody who follows the host. */
export function MemberTabs({ tab, onTab, search, followers, openCard, close }: MemberTabsProps) {
  const t = useText('liveRoom')
  const host = useRoom(({ room }) => getUserId(room?.host))
  const admins = useRoom(({ room }) => room?.admins ?? none)
  // Typing and scrolling go first.
  const members = useDeferredValue(useRoom((room) => room.members))
  const wanted = useDeferredValue(search)
  const [menu, setMenu] = useState<{ target: MenuTarget; isOpen: boolean } | null>(null)

  const here = new Set(members.map(({ id }) => id))
  const online = groupOnlineMembers({ members, host, admins, search: wanted })
  const isOnline = tab === 'online'
  const rows = isOnline ? online : searchMembers(followers.rows, wanted).map(toRow)
  const titles = { host: t('members.sectionHost'), admin: t('seat.admin'), member: t('members.sectionMember') }
  const openMenu = (target: MenuTarget) => setMenu({ target, isOpen: true })
  const followerCount = followers.query.data ? ` ${followers.rows.length}` : ''
  const nobody = <StateView icon="people-outline" title={t('members.noMembersFound')} />

  return (
    <>
      <Tabs
        isInset
        value={tab}
        onChange={onTab}
        items={[
          { key: 'online', label: `${t('members.tabOnline')} ${online.length}` },
          { key: 'member', label: t('members.tabMembers') + followerCount },
        ]}
      />
      <PeopleLines
        key={tab}
        rows={rows}
        titleOf={({ section }) => titles[section]}
        renderRow={({ member, role }) => (
          <MemberLine
            member={member}
            role={role}
            isOnline={isOnline}
            isHere={here.has(member.id)}
            openCard={openCard}
            openMenu={openMenu}
          />
        )}
        empty={isOnline || followers.query.data ? nobody : <StateView query={followers.query} />}
      />
      {menu && (
        <MemberMenu
          target={menu.target}
          visible={menu.isOpen}
          onClose={() => setMenu({ ...menu, isOpen: false })}
          closeList={close}
        />
      )}
    </>
  )
}

const toRow = (member: RoomMember): MemberRow => ({ member, role: 'user', section: 'member' })
