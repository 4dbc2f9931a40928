import type { OpenRequest } from '@protocol/accountRequests'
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
      title: 'Cancel Deletion Request',
      message: 'Are you sure you want to cancel your account deletion request?',
      icon: 'close-circle-outline',
      iconColor: colors.error,
      yes: 'Yes, Cancel',
      no,
    },
    send: cancelRequest,
    isTaken: ({ deletion }) => deletionStep(deletion) === 'ask',
    done: (arrival) => tellDone('Cancelled', 'Your deletion request has been cancelled.', arrival),
    failed: (error, arrival) => tellFailure(error, 'Failed to cancel request.', arrival),
  })

  const cancelling = useRequest<string>({
    ask: {
      title: 'Request Cancellation',
      message: 'Submit a cancellation request for the approved account deletion?',
      icon: 'shield-outline',
      iconColor: colors.error,
      yes: 'Yes, Request',
      no,
    },
    send: requestCancellation,
    isTaken: ({ deletion }) => deletionStep(deletion) === 'wait',
    done: (arrival) => tellDone('Submitted', 'Your cancellation request has been submitted.', arrival),
    failed: (error, arrival) => tellFailure(error, 'Failed to submit cancellation.', arrival),
  })

  const rows: Record<DeletionStep, Action> = {
    ask: { label: t('security.deleteAccount'), run: askForDeletion },
    withdraw: { label: 'Cancel Request', run: id ? () => withdrawing.run(id) : undefined },
    cancel: { label: 'Request Cancellation', run: id ? () => cancelling.run(id) : undefined },
    wait: { label: 'Cancellation Pending…', disabled: true },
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
  dialog.fail(error, { title: 'Error', fallback, icon: 'alert-circle-outline', ...arrival })
