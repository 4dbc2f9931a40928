import { CLOSE_FRIEND_OP, type GuardianRelation } from '@protocol/guardians'
import { useText } from '@/i18n/useText'
import type { RequestAction } from '@/ui/RequestRow'
import { isIncoming } from './pairOfGuardians'
import type { GuardianActions } from './useGuardianActions'

/** What can be answered to whatever waits between the viewer and somebody else. */
export function usePendingActions({ run, busy: disabled }: GuardianActions, viewerId: string) {
  const t = useText('screens')
  const answers = (accept: () => void, refuse: () => void): RequestAction[] => [
    { label: t('guardian.refuse'), tone: 'ghost', disabled, onPress: refuse },
    { label: t('guardian.accept'), disabled, onPress: accept },
  ]
  return {
    ofConfidants: answers(
      () => run({ kind: 'confidant', opt: CLOSE_FRIEND_OP.ACCEPT }),
      () => run({ kind: 'confidant', opt: CLOSE_FRIEND_OP.REFUSE }),
    ),
    /** Where the application stands, and what the viewer can do about it. */
    of(relation: GuardianRelation) {
      const { relateType } = relation
      if (isIncoming(relation, viewerId)) {
        return {
          state: t('guardian.pendingIncoming', 'Koruyucu başvurusu başlatıldı'),
          actions: answers(
            () => run({ kind: 'accept', relateType }),
            () => run({ kind: 'refuse', relateType }),
          ),
        }
      }
      const label = t('guardian.cancelConfirm', 'Geri Al')
      const withdraw: RequestAction = {
        label,
        tone: 'ghost',
        disabled,
        onPress: () => run({ kind: 'withdraw', relateType }),
      }
      return { state: t('guardian.pendingMine', 'Yanıt bekleniyor'), actions: [withdraw] }
    },
  }
}
