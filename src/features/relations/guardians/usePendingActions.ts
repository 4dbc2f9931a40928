import { CLOSE_FRIEND_OP, type GuardianRelation } from '@protocol/guardians'
import { useText } from '@/i18n/useText'
import type { RequestAction } from '@/ui/lists/RequestRow'
import { isIncoming } from './pairOfGuardians'
import type { GuardianActions } from './useGuardianActions'

/** What can be answered to whatever waits between the viewer and somebody else. */
export function usePendingActions({ run, busy: disabled }: GuardianActions, viewerId: string) {
  const t = useText('screens')
  const answers = (accept: () => void, refuse: () => void): [refuse: RequestAction, accept: RequestAction] => [
    { label: t('guardian.refuse'), tone: 'ghost', disabled, onPress: refuse },
    { label: t('guardian.accept'), disabled, onPress: accept },
  ]
  const answersTo = ({ relateType }: GuardianRelation) =>
    answers(
      () => run({ kind: 'accept', relateType }),
      () => run({ kind: 'refuse', relateType }),
    )
  return {
    answersTo,
    ofConfidants: answers(
      () => run({ kind: 'confidant', opt: CLOSE_FRIEND_OP.ACCEPT }),
      () => run({ kind: 'confidant', opt: CLOSE_FRIEND_OP.REFUSE }),
    ),
    /** Where the application stands, and what the viewer can do about it. */
    of(relation: GuardianRelation): { state: string; actions: RequestAction[] } {
      const { relateType } = relation
      if (isIncoming(relation, viewerId)) {
        return {
          state: t('guardian.pendingIncoming'),
          actions: answersTo(relation),
        }
      }
      const label = t('cpTypeChange.withdraw')
      const withdraw: RequestAction = {
        label,
        tone: 'ghost',
        disabled,
        onPress: () => run({ kind: 'withdraw', relateType }),
      }
      return { state: t('guardian.pendingMine'), actions: [withdraw] }
    },
  }
}
