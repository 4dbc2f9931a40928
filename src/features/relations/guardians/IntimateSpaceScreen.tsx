import type { GuardianRelation } from '@protocol/guardians'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { RouteParams } from '@/core/pages/routes'
import { useSessionUser } from '@/core/session'
import { useToldHere } from '@/features/notifications/useToldHere'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { IconButton } from '@/ui/IconButton'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { CpSlotImage } from '../CpSlotImage'
import { guardianConfigQuery } from '../guardianConfig'
import { relationsChanged } from '../relationsChanged'
import { GuardianLayers } from './GuardianLayers'
import { GD } from './guardianLook'
import { pairGuardiansQuery } from './guardianQueries'
import { pairOfGuardians } from './pairOfGuardians'
import { SpaceHeader } from './SpaceHeader'
import { SpaceRelations } from './SpaceRelations'
import { SpaceSettings, type SpaceStep } from './SpaceSettings'
import { useGuardianActions } from './useGuardianActions'

/** The page of two people who watch over each other. */
export function IntimateSpaceScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'IntimateSpace'>>()
  // Another person on the same page begins anew.
  return <IntimateSpace key={params.userId} {...params} />
}

function IntimateSpace({ userId, userName, userAvatar }: RouteParams['IntimateSpace']) {
  const t = useText('screens')
  const common = useText('common')
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const myAvatar = useSessionUser((user) => user?.profilePicture)
  const myName = useSessionUser((user) => user?.username) || t('guardian.you')
  const config = useQuery(guardianConfigQuery)
  const query = useQuery(pairGuardiansQuery(userId))
  const relations = query.data ?? none
  // As whoever opened the page knew them, until the server says more.
  const partner = toPerson(
    { ...relations[0]?.partner, _id: userId },
    { byName: true, name: userName || t('guardian.partner'), avatar: userAvatar },
  )
  const actions = useGuardianActions(userId, partner.name)
  const [open, setOpen] = useState<{ step: SpaceStep; relation?: GuardianRelation }>({ step: 'closed' })
  const [areRulesOpen, showRules] = useState(false)
  useToldHere('guardian', userId)

  const pair = pairOfGuardians(relations, viewerId)
  const opened = pair.active.find(({ relateType }) => relateType === open.relation?.relateType)
  // For late answers: by then another relation may lie open.
  const show = (step: SpaceStep) => setOpen((now) => (now.relation === open.relation ? { ...now, step } : now))
  // The partner has ended it meanwhile. Nothing may open again by itself, should it begin once more.
  if (open.step !== 'closed' && query.data && !opened) show('closed')

  const isReady = query.data !== undefined && config.data !== undefined
  return (
    <Screen
      title={t('guardian.spaceOf', { a: myName, b: partner.name })}
      right={<IconButton icon="help-circle-outline" label={common('buttons.help')} onPress={() => showRules(true)} />}
      backdrop={<NightSky />}
    >
      {isReady ? (
        <RefreshableScroll query={query} onRefresh={relationsChanged}>
          <SpaceHeader
            me={{ name: myName, avatar: myAvatar }}
            partner={partner}
            shown={pair.shown}
            config={config.data}
          />
          <SpaceRelations
            {...{ viewerId, relations, pair, actions }}
            name={partner.name}
            config={config.data}
            onOpen={(relation) => setOpen({ step: 'settings', relation })}
          />
        </RefreshableScroll>
      ) : (
        <StateView query={{ ...(query.data === undefined ? query : config), refetch: relationsChanged }} />
      )}
      <SpaceSettings
        {...{ show, pair, partner, actions }}
        step={open.step}
        relation={opened ?? open.relation}
        config={config.data}
      />
      <GuardianLayers
        {...{ partner, relations, actions, areRulesOpen, showRules }}
        isShopOpen={open.step === 'extend'}
        fixedType={open.relation?.relateType}
        closeShop={() => show('settings')}
        onBought={() => show('closed')}
      />
    </Screen>
  )
}

/** It ends in the colour that the page begins with. Its arc joins the two faces, so it begins below the phone's own bar. */
function NightSky() {
  const { top } = useSafeAreaInsets()
  return (
    <>
      <View style={{ height: top, backgroundColor: GD.pageBg[0] }} />
      <CpSlotImage slot="intimate_header" resizeMode="cover" style={styles.sky}>
        <GradientBox colors={dawn} style={{ height: top }} />
        <GradientBox colors={dusk} style={styles.horizon} />
      </CpSlotImage>
      <GradientBox colors={GD.pageBg} style={styles.ground} />
    </>
  )
}

const dusk = [withAlpha(GD.pageBg[0], 0), GD.pageBg[0]] as const
const dawn = [dusk[1], dusk[0]] as const

const none: readonly GuardianRelation[] = []

const styles = StyleSheet.create({
  sky: { width: '100%', aspectRatio: 375 / 280, maxHeight: 420, justifyContent: 'space-between' },
  horizon: { height: '45%' },
  ground: { flex: 1 },
})
