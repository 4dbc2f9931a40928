import type { GuardianRelation } from '@protocol/guardians'
import { StyleSheet } from 'react-native'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/FrescoImage'
import { RequestRow } from '@/ui/RequestRow'
import { ICON } from '../cpArt'
import { confidantWithin, relateNameTr, tierNameTr } from '../guardianNames'
import { GuardianIntimacyCard } from './GuardianIntimacyCard'
import { pairOfGuardians } from './pairOfGuardians'
import type { GuardianActions } from './useGuardianActions'
import { usePendingActions } from './usePendingActions'
import type { useUserGuardians } from './useUserGuardians'

type GuardianRequestsProps = {
  name: string
  viewerId: string
  relations: readonly GuardianRelation[]
  actions: GuardianActions
  config: ReturnType<typeof useUserGuardians>['config']
}

/** What waits for an answer between the viewer and the person of the page. */
export function GuardianRequests({ name, viewerId, relations, actions, config }: GuardianRequestsProps) {
  const t = useText('screens')
  const pending = usePendingActions(actions, viewerId)
  const { isAsked, pending: applications } = pairOfGuardians(relations, viewerId)
  return (
    <>
      {isAsked && (
        <RequestRow
          isText
          lead={<FrescoImage source={ICON.stamp} resizeMode="contain" style={styles.stamp} />}
          title={t('guardian.confidantIncoming', { name, word: confidantWithin() })}
          actions={pending.ofConfidants}
        />
      )}
      {applications.map((relation) => {
        const { state, actions: answers } = pending.of(relation)
        const type = relateNameTr(relation.relateType, config)
        return (
          <RequestRow
            key={relation.relateType}
            lead={<GuardianIntimacyCard level={relation.relateLevel} name={type} size={64} />}
            title={`${type} · ${tierNameTr(Math.max(1, relation.relateLevel || 0))}`}
            sub={state}
            actions={answers}
          />
        )
      })}
    </>
  )
}

const styles = StyleSheet.create({ stamp: { width: 48, height: 48 } })
