import type { GuardianRelation } from '@protocol/guardians'
import { type RouteProp, useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { useSessionUser } from '@/core/session'
import { useToldHere } from '@/features/notifications/useToldHere'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { GradientBox } from '@/ui/GradientBox'
import { IconButton } from '@/ui/IconButton'
import { PagedList } from '@/ui/lists/PagedList'
import { Screen } from '@/ui/Screen'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { CpSlotImage } from '../CpSlotImage'
import { guardianConfigQuery } from '../guardianConfig'
import { relationsChanged } from '../relationsChanged'
import { GuardianCount } from './GuardianCount'
import { GuardianLayers } from './GuardianLayers'
import { GuardianRequests } from './GuardianRequests'
import { GD } from './guardianLook'
import { pairGuardiansQuery, useGuardianList } from './guardianQueries'
import { countPeople, guardianFace } from './guardianRows'
import { ListedGuardian } from './ListedGuardian'
import { NoGuardians } from './NoGuardians'
import { openSpace } from './openGuardians'
import { isIncoming } from './pairOfGuardians'
import { useGuardianActions } from './useGuardianActions'

type Params = NonNullable<RouteParams['Guardian']>

/** Who watches over somebody, and where the viewer can become one of them. */
export function GuardianScreen() {
  const { params } = useRoute<RouteProp<RouteParams, 'Guardian'>>()
  // Another person on the same page begins anew.
  return <Guardians key={params?.userId} {...params} />
}

function Guardians({ userId = '', userName, userAvatar, userFrame }: Params) {
  const t = useText('screens')
  const common = useText('common')
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const isOthers = userId !== '' && userId !== viewerId
  const name = userName || t('guardian.partner')
  const config = useQuery(guardianConfigQuery)
  const pair = useQuery({ ...pairGuardiansQuery(userId), enabled: isOthers })
  const relations = pair.data ?? none
  const list = useGuardianList(userId)
  const actions = useGuardianActions(userId, name)
  const [isShopOpen, setShopOpen] = useState(false)
  const [areRulesOpen, showRules] = useState(false)
  useToldHere('guardian', userId)

  function open(guardian: GuardianRelation) {
    const { id } = guardianFace(guardian)
    if (!isOthers && guardian.partner) openSpace(guardian.partner)
    else if (id !== viewerId) go('UserProfile', { userId: id })
    else openSpace({ _id: userId, username: userName, profilePicture: userAvatar, equippedFrameUrl: userFrame })
  }

  const refresh = () => Promise.all([list.refresh(), config.refetch(), isOthers && pair.refetch()])
  const isAsked = relations.some((relation) => relation.status === 'pending' && isIncoming(relation, viewerId))
  const isNone = list.rows.length === 0
  const count = countPeople(list.rows, !list.isComplete)
  // Without the two of them, nobody knows whether the viewer is one of these, or has been asked.
  const missing = config.data === undefined ? config : isOthers && pair.data === undefined ? pair : null
  return (
    <Screen
      title={t('guardian.usersGuardian', { name: userName || ((say) => say('guardian.partner')) })}
      right={<IconButton icon="help-circle-outline" label={common('buttons.help')} onPress={() => showRules(true)} />}
      backdrop={
        <GradientBox colors={GD.pageBg} style={StyleSheet.absoluteFill}>
          <CpSlotImage slot="guardian_page_bg" resizeMode="cover" style={StyleSheet.absoluteFill} />
        </GradientBox>
      }
    >
      {userId === '' ? (
        <NoGuardians />
      ) : missing ? (
        <StateView query={{ ...missing, refetch: relationsChanged }} />
      ) : (
        <PagedList
          list={{ ...list, query: { ...list.query, refetch: refresh }, refresh }}
          columns={3}
          renderItem={(guardian) => <ListedGuardian guardian={guardian} config={config.data} onOpen={open} />}
          header={
            <View style={styles.header}>
              <GuardianRequests {...{ name, viewerId, relations, actions }} avatar={userAvatar} config={config.data} />
              {!isNone && <GuardianCount text={t('guardian.usersNumber', { n: count })} />}
            </View>
          }
          empty={<NoGuardians />}
          drawing={drawing}
          contentStyle={styles.list}
        />
      )}
      {/* Nothing else looks like an answer while somebody waits for one. */}
      {isOthers && !missing && list.query.data !== undefined && !isAsked && (
        <View style={styles.foot}>
          <Button
            label={isNone ? t('guardian.beFirstGuardian') : t('guardian.beTheirGuardian')}
            colors={GD.applyBtn}
            onPress={() => setShopOpen(true)}
          />
        </View>
      )}
      <GuardianLayers
        {...{ relations, actions, isShopOpen, areRulesOpen, showRules }}
        partner={{ name, avatar: userAvatar }}
        closeShop={() => setShopOpen(false)}
      />
    </Screen>
  )
}

const none: readonly GuardianRelation[] = []

// Each line holds three cards.
const drawing = { initialNumToRender: 4, maxToRenderPerBatch: 2, windowSize: 7 }

// In a wide window the cards would stand far apart.
const column = { width: '100%', maxWidth: 600, alignSelf: 'center' } as const

const styles = StyleSheet.create({
  list: { ...column, paddingHorizontal: spacing.sm, paddingBottom: spacing.lg },
  header: { gap: spacing.sm, paddingVertical: spacing.sm },
  foot: { ...column, paddingHorizontal: spacing.lg, paddingVertical: spacing.sm },
})
