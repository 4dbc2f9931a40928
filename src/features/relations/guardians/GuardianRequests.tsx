import type { GuardianConfig, GuardianRelation } from '@protocol/guardians'
import { StyleSheet, View } from 'react-native'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { useText } from '@/i18n/useText'
import { RequestRow } from '@/ui/lists/RequestRow'
import { radius } from '@/ui/theme'
import { relateNameTr, tierNameTr } from '../guardianNames'
import { Proposal } from '../Proposal'
import { ConfidantRequest } from './ConfidantRequest'
import { GuardianIntimacyCard } from './GuardianIntimacyCard'
import { isIncoming, pairOfGuardians } from './pairOfGuardians'
import type { GuardianActions } from './useGuardianActions'
import { usePendingActions } from './usePendingActions'

type GuardianRequestsProps = {
  name: string
  avatar?: string | null
  viewerId: string
  relations: readonly GuardianRelation[]
  actions: GuardianActions
  config: GuardianConfig | null | undefined
}

/** What waits for an answer between the viewer and the person of the page. */
export function GuardianRequests({ name, avatar, viewerId, relations, actions, config }: GuardianRequestsProps) {
  const t = useText('screens')
  const pending = usePendingActions(actions, viewerId)
  const { isAsked, pending: applications } = pairOfGuardians(relations, viewerId)
  const received = applications.filter((relation) => isIncoming(relation, viewerId))
  const sent = applications.filter((relation) => !received.includes(relation))
  return (
    <>
      {received.map((relation) => {
        const [refuse, accept] = pending.answersTo(relation)
        const type = relateNameTr(t, relation.relateType, config)
        return (
          <Proposal
            key={relation.relateType}
            lead={<AvatarWithFrame profilePicture={avatar} name={name} size={56} />}
            title={t('guardian.asksYou', { name })}
            sub={relation.days ? `${type} · ${t('couple.days', { n: relation.days })}` : type}
            accept={accept}
            refuse={refuse}
            busy={actions.busy}
          />
        )
      })}
      {(isAsked || sent.length > 0) && (
        <View style={styles.card}>
          {isAsked && (
            <ConfidantRequest title={t('guardian.confidantIncoming', { name })} actions={pending.ofConfidants} />
          )}
          {sent.map((relation) => {
            const { state, actions: answers } = pending.of(relation)
            const type = relateNameTr(t, relation.relateType, config)
            return (
              <RequestRow
                key={relation.relateType}
                lead={<GuardianIntimacyCard level={relation.relateLevel} name={type} size={64} />}
                title={`${type} · ${tierNameTr(t, Math.max(1, relation.relateLevel || 0))}`}
                sub={state}
                actions={answers}
              />
            )
          })}
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({ card: { borderRadius: radius.lg, overflow: 'hidden' } })
