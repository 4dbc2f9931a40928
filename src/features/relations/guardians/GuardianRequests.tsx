import type { GuardianConfig, GuardianRelation } from '@protocol/guardians'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { RequestRow } from '@/ui/RequestRow'
import { radius } from '@/ui/theme'
import { confidantWithin, relateNameTr, tierNameTr } from '../guardianNames'
import { ConfidantRequest } from './ConfidantRequest'
import { GuardianIntimacyCard } from './GuardianIntimacyCard'
import { pairOfGuardians } from './pairOfGuardians'
import type { GuardianActions } from './useGuardianActions'
import { usePendingActions } from './usePendingActions'

type GuardianRequestsProps = {
  name: string
  viewerId: string
  relations: readonly GuardianRelation[]
  actions: GuardianActions
  config: GuardianConfig | null | undefined
}

/** What waits for an answer between the viewer and the person of the page. */
export function GuardianRequests({ name, viewerId, relations, actions, config }: GuardianRequestsProps) {
  const t = useText('screens')
  const pending = usePendingActions(actions, viewerId)
  const { isAsked, pending: applications } = pairOfGuardians(relations, viewerId)
  if (!isAsked && applications.length === 0) return null
  return (
    <View style={styles.card}>
      {isAsked && (
        <ConfidantRequest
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
    </View>
  )
}

const styles = StyleSheet.create({ card: { borderRadius: radius.lg, overflow: 'hidden' } })
