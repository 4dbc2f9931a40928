import { type RouteProp, useRoute } from '@react-navigation/native'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { FamilyList } from './FamilyList'
import { FamilyPageContext } from './familyPage'
import { useFamily } from './useFamily'

/** The page of any family; what people can do there depends on their place in it. */
export function FamilyProfileScreen() {
  const { params } = useRoute<RouteProp<Partial<RouteParams>, 'FamilyProfile'>>()
  if (!params?.familyId) return <NoFamily />
  // Another family on the same page begins anew.
  return <FamilyProfile key={params.familyId} familyId={params.familyId} />
}

function FamilyProfile({ familyId }: { familyId: string }) {
  const { query, isGone, page } = useFamily(familyId)
  if (isGone) return <NoFamily />
  if (!page) {
    return (
      <Screen title="">
        <StateView query={query} />
      </Screen>
    )
  }
  return (
    <FamilyPageContext value={page}>
      <FamilyList query={query} />
    </FamilyPageContext>
  )
}

function NoFamily() {
  const t = useText('screens')
  return (
    <Screen title={t('family.profile.title')}>
      <StateView icon="sad-outline" title={t('family.profile.notFound')} />
    </Screen>
  )
}
