/*
 * Lists the active and pending relations of two people, one row each, below the partner's request
 * to become confidants if there is one. A placeholder stands in when no relation is left to list.
 * Active rows can be put on show through `actions.run`, while pending ones take their state and
 * answers from `usePendingActions`.
 */
import type { GuardianConfig, GuardianRelation } from '@protocol/guardians'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { radius } from '@/ui/theme'
import { ConfidantRequest } from './ConfidantRequest'
import { NoGuardians } from './NoGuardians'
import type { pairOfGuardians } from './pairOfGuardians'
import { SpaceRow } from './SpaceRow'
import type { GuardianActions } from './useGuardianActions'
import { usePendingActions } from './usePendingActions'

type SpaceRelationsProps = {
  name: string
  viewerId: string
  relations: readonly GuardianRelation[]
  /**
   * `pair.shown` has to be an element of `relations` itself, as the rows below compare by
   * identity.
   */
  pair: ReturnType<typeof pairOfGuardians>
  config: GuardianConfig | null | undefined
  actions: GuardianActions
  onOpen: (relation: GuardianRelation) => void
}

/** All that two people are to each other, or would like to be. */
export function SpaceRelations(props: SpaceRelationsProps) {
  const { name, viewerId, relations, pair, config, actions, onOpen } = props
  const t = useText('screens')
  const pending = usePendingActions(actions, viewerId)
  // Relations of any other status are dropped here, so the placeholder can appear although
  // `relations` isn't empty.
  const listed = relations.filter(({ status }) => status === 'active' || status === 'pending')
  return (
    <>
      {pair.isAsked && (
        <View style={styles.request}>
          <ConfidantRequest title={t('guardian.confidantAsk', { name })} actions={pending.ofConfidants} />
        </View>
      )}
      {listed.length === 0 && <NoGuardians />}
      {listed.map((relation) => {
        // A missing type counts as 0, both in the row's key and in the wish to show it. The key
        // joins type and status, so "3 active" and "3 pending" can stand side by side.
        const { relateType = 0, status } = relation
        const isActive = status === 'active'
        // Both halves are needed: a `pair.shown` without `isCard` gets no badge and, if active,
        // can still be put on show.
        const isShown = relation === pair.shown && relation.isCard === true
        // Without `onShow` the row can't be pressed. That holds for pending relations, for the one
        // already on show, and for all of them while an action runs.
        const canShow = isActive && !isShown && !actions.busy
        return (
          <SpaceRow
            key={`${relateType} ${status}`}
            relation={relation}
            config={config}
            isShown={isShown}
            pending={isActive ? undefined : pending.of(relation)}
            onShow={canShow ? () => actions.run({ kind: 'show', relateType }) : undefined}
            onOpen={() => onOpen(relation)}
          />
        )
      })}
    </>
  )
}

const styles = StyleSheet.create({
  request: { borderRadius: radius.lg, overflow: 'hidden' },
})
