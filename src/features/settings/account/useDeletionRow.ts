import type { OpenRequest } from '@protocol/accountRequests'
import { cancelRequest, requestCancellation } from '@/features/auth/authApi'
import { useText } from '@/i18n/useText'
import type { Action } from '@/ui/ActionList'
import { dialog } from '@/ui/dialog'
import { colors } from '@/ui/theme'
import { type DeletionStep, deletionStep } from './accountRequests'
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
    done: () =>
      dialog.tell({ title: 'Cancelled', message: 'Your deletion request has been cancelled.', tone: 'success' }),
    failed: (error) => tellFailure(error, 'Failed to cancel request.'),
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
    done: () =>
      dialog.tell({ title: 'Submitted', message: 'Your cancellation request has been submitted.', tone: 'success' }),
    failed: (error) => tellFailure(error, 'Failed to submit cancellation.'),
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

const tellFailure = (error: unknown, fallback: string) =>
  dialog.fail(error, { title: 'Error', fallback, icon: 'alert-circle-outline' })
