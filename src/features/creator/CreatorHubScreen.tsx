import type { BusinessRole } from '@protocol/auth'
import { useRoute } from '@react-navigation/native'
import { type ComponentType, useState } from 'react'
import type { RouteParams } from '@/core/pages/routes'
import { useSessionUser } from '@/core/session'
import { AgencyAssistantTab } from '@/features/agencies/AgencyAssistantTab'
import { AgencyOwnerTab } from '@/features/agencies/AgencyOwnerTab'
import { CoinDealerTab } from '@/features/dealer/CoinDealerTab'
import { CoinSellerTab } from '@/features/dealer/CoinSellerTab'
import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { Tabs } from '@/ui/Tabs'
import { BroadcasterTab } from './broadcaster/BroadcasterTab'
import { BUSINESS_ROLES, heldRoles, shownRole } from './businessRoles'

type Dashboard = ComponentType<{ agencyInfo?: Record<string, unknown> }>

const dashboards: Record<BusinessRole, Dashboard> = {
  broadcaster: BroadcasterTab,
  coindealer: CoinDealerTab,
  coindealer_seller: CoinSellerTab,
  agency_owner: AgencyOwnerTab,
  agency_assistant: AgencyAssistantTab,
}

/** Where people run what they earn with: a dashboard for each of their roles. */
export function CreatorHubScreen() {
  const t = useText('screens')
  const params = useRoute().params as RouteParams['CreatorHub']
  // Roles come and go while the page is open.
  const held = heldRoles(useSessionUser((user) => user?.businessRoles) ?? params?.businessRoles)
  const [chosen, setChosen] = useState<BusinessRole>()
  const shown = shownRole(held, chosen)
  if (shown !== chosen) setChosen(shown)

  const roles = BUSINESS_ROLES.map((look) => ({ ...look, label: t(`creator.roles.${look.role}.title`) }))
  // Without any role, the page is named after what most people ask for here.
  const title = roles.find(({ role }) => role === (shown ?? 'coindealer'))?.label
  const ShownDashboard = shown && dashboards[shown]

  return (
    <Screen title={title ?? ''}>
      {held.length > 1 && (
        <Tabs
          isInset
          look="chips"
          items={roles
            .filter(({ role }) => held.some((one) => one.role === role))
            .map((one) => ({ ...one, key: one.role }))}
          value={shown ?? null}
          onChange={setChosen}
        />
      )}
      {held.length > 0 && ShownDashboard ? (
        <ShownDashboard key={shown} agencyInfo={params?.agencyInfo} />
      ) : (
        <StateView icon="briefcase-outline" title={t('creatorHub.noRoles')} />
      )}
    </Screen>
  )
}
