import { staffRights } from '@protocol/rules/staffRights'
import { useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { type ComponentType, useEffect, useState } from 'react'
import type { RouteParams } from '@/core/pages/routes'
import { useSessionUser } from '@/core/session'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { followRefusedLoads } from './lostRights'
import { staffIsOwner } from './ownerApi'
import { StaffAgenciesTab } from './queues/agencies/StaffAgenciesTab'
import { StaffApprovalsTab } from './queues/approvals/StaffApprovalsTab'
import { StaffBannersTab } from './queues/banners/StaffBannersTab'
import { StaffDealerApprovalsTab } from './queues/holds/StaffDealerApprovalsTab'
import { StaffModerationTab } from './queues/moderation/StaffModerationTab'
import { StaffContentTab } from './queues/StaffContentTab'
import { StaffRoomsTab } from './rooms/StaffRoomsTab'
import { activeTab, allowedTabs, type StaffTabKey } from './staffTabs'
import { StaffSupportTab } from './support/StaffSupportTab'
import { reloadChats } from './support/staffChats'
import { StaffUsersTab } from './users/StaffUsersTab'
import { useStaffUpdates } from './useStaffUpdates'
import { useWaiting } from './useWaiting'

const pages: Record<StaffTabKey, ComponentType> = {
  users: StaffUsersTab,
  moderation: StaffModerationTab,
  agencies: StaffAgenciesTab,
  support: StaffSupportTab,
  rooms: StaffRoomsTab,
  content: StaffContentTab,
  banners: StaffBannersTab,
  dealer: StaffDealerApprovalsTab,
  approvals: StaffApprovalsTab,
}

/** Where the staff do their daily work: a tab for each area that is theirs. */
export function StaffHubScreen() {
  useEffect(followRefusedLoads, [])
  const params = useRoute().params as RouteParams['StaffHub']
  const user = useSessionUser((signedIn) => signedIn)
  const rights = staffRights(user)
  const { data: isOwner = false } = useQuery({ queryKey: ['staffIsOwner', rights.isOwner], queryFn: staffIsOwner })
  // A notice may lead to another tab of the open page: then an earlier press no longer counts.
  const [pressed, setPressed] = useState<{ key: StaffTabKey; params: typeof params }>()

  const tabs = allowedTabs(rights, isOwner)
  const waiting = useWaiting(tabs.map(({ key }) => key))
  useStaffUpdates(reloadChats)
  const active = activeTab(tabs, pressed?.params === params ? pressed?.key : undefined, params?.tab)
  const Page = active && pages[active.key]

  return (
    <Screen title="🧰 Çalışan Paneli">
      {tabs.length > 1 && (
        <Tabs
          look="chips"
          items={tabs.map(({ key, emoji, label }) => ({ key, emoji, label, count: waiting(key) }))}
          value={active?.key ?? null}
          onChange={(key) => setPressed({ key, params })}
        />
      )}
      {Page ? (
        <Page key={active.key} />
      ) : (
        user && <StateView icon="lock-closed-outline" title="Bu panel için yetkin yok" />
      )}
    </Screen>
  )
}
