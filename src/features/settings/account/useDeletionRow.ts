import type { OpenRequest } from '@protocol/accountRequests'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import type { Action } from '@/ui/lists/ActionList'
import { dialog } from '@/ui/sheets/dialog'
import type { Arrival } from '@/ui/sheets/notice'
import { colors } from '@/ui/theme'
import { type DeletionStep, deletionStep } from './accountRequests'
import { cancelRequest, requestCancellation } from './requestsApi'
import { useRequest } from './useOpenRequests'

/** Asks for the deletion of the account, takes that back, or asks to stop it. */
export function useDeletionRow(deletion: OpenRequest | null, askForDeletion: () => void): Action {
  const t = useText('screens')
  const no = t('common:buttons.cancel')
  const id = deletion?.requestId

  const withdrawing = useRequest<string>({
    ask: {
      title: t('requests.withdrawTitle'),
      message: t('requests.withdrawMessage'),
      icon: 'close-circle-outline',
      iconColor: colors.error,
      yes: t('requests.withdrawYes'),
      no,
    },
    send: cancelRequest,
    isTaken: ({ deletion }) => deletionStep(deletion) === 'ask',
    done: (arrival) => tellDone(t('requests.withdrawn'), t('requests.withdrawnMessage'), arrival),
    failed: (error, arrival) => tellFailure(error, t('requests.withdrawFailed'), arrival),
  })

  const cancelling = useRequest<string>({
    ask: {
      title: t('requests.cancel'),
      message: t('requests.cancelMessage'),
      icon: 'shield-outline',
      iconColor: colors.error,
      yes: t('requests.cancelYes'),
      no,
    },
    send: requestCancellation,
    isTaken: ({ deletion }) => deletionStep(deletion) === 'wait',
    done: (arrival) => tellDone(t('requests.cancelSubmitted'), t('requests.cancelSubmittedMessage'), arrival),
    failed: (error, arrival) => tellFailure(error, t('requests.cancelFailed'), arrival),
  })

  const rows: Record<DeletionStep, Action> = {
    ask: { label: t('security.deleteAccount'), run: askForDeletion },
    withdraw: { label: t('requests.withdraw'), run: id ? () => withdrawing.run(id) : undefined },
    cancel: { label: t('requests.cancel'), run: id ? () => cancelling.run(id) : undefined },
    wait: { label: t('requests.cancelPending'), disabled: true },
  }
  return {
    ...rows[deletionStep(deletion)],
    id: 'deletion',
    tone: 'danger',
    busy: withdrawing.busy || cancelling.busy,
  }
}

const tellDone = (title: string, message: string, arrival: Arrival) =>
  dialog.tell({ title, message, tone: 'success', ...arrival })

const tellFailure = (error: unknown, fallback: string, arrival: Arrival) =>
  dialog.fail(error, { title: i18n.t('error'), fallback, icon: 'alert-circle-outline', ...arrival })
