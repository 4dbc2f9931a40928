import type { Answer } from '@protocol/agencies'
import type { AppNotification } from '@protocol/notifications'
import { useDeferredValue, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { AnswerButtons } from '@/features/agencies/AnswerButtons'
import { respondToTransferAsOwner } from '@/features/agencies/agenciesApi'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { answerLooks } from './answerLooks'

type TransferRespondModalProps = {
  /** Tells of a broadcaster who wants to leave. Without one there is no sheet. */
  notification: AppNotification | null
  onClose: () => void
  onResponded: () => void
}

const MAX_NOTE = 300

/** An owner lets a broadcaster go, or not. */
export function TransferRespondModal({ notification, ...does }: TransferRespondModalProps) {
  // Stays as it was while it leaves.
  const [shown, setShown] = useState(notification)
  if (notification && notification !== shown) setShown(notification)

  return shown && <Transfer key={shown._id} visible={notification !== null} notification={shown} {...does} />
}

type Props = Omit<TransferRespondModalProps, 'notification'> & { notification: AppNotification; visible: boolean }

function Transfer({ notification, visible, onClose, onResponded }: Props) {
  // What is created open doesn't come in, but stands there at once.
  const isCreated = useDeferredValue(true, false)
  const t = useText('screens')
  const common = useText('common')
  const [notes, setNotes] = useState('')
  const { title, message, data } = notification
  const { transferId, transferType = 'normal' } = data ?? {}

  const respond = useAction({
    ask: (answer: Answer) => ({
      ...answerLooks[answer],
      title: t(answer === 'accept' ? 'notification.acceptTransferQ' : 'notification.rejectTransferQ'),
      message: t(answer === 'accept' ? 'notification.forwardedToAdminDesc' : 'notification.transferCancelledDesc'),
      yes: t(answer === 'accept' ? 'notification.accept' : 'notification.reject'),
      no: common('buttons.cancel'),
      danger: answer === 'reject',
    }),
    send: (answer: Answer) => respondToTransferAsOwner(String(transferId), answer, answer === 'accept' ? notes : ''),
    // Nothing here shows how it went, and it can't be answered twice.
    refresh: () => false,
    done(_, answer) {
      const isAccepted = answer === 'accept'
      dialog.tell({
        ...answerLooks[answer],
        ...(!isAccepted && { iconColor: colors.textMuted }),
        title: t(isAccepted ? 'notification.transferAccepted' : 'notification.transferRejected'),
        message: t(isAccepted ? 'notification.forwardedToAdmin' : 'notification.transferCancelled'),
      })
      onClose()
      onResponded()
    },
    failed: (error) => dialog.fail(error, { title: common('status.error'), fallback: common('alerts.failedRespond') }),
  })

  const isNormal = transferType === 'normal'
  return (
    <Sheet
      visible={visible && isCreated}
      kind="card"
      title={t('notification.transferRequest')}
      left={<Icon name="swap-horizontal-outline" size={22} color={colors.warning} />}
      busy={respond.busy}
      footer={<AnswerButtons answering={respond} />}
      onClose={onClose}
    >
      <View style={styles.content}>
        {title !== t('notification.transferRequest') && <Text style={styles.subtitle}>{title}</Text>}
        <Text style={styles.message}>{message}</Text>
        <View style={[styles.type, transferType === 'abnormal' && styles.abnormal]}>
          <Icon
            name={isNormal ? 'git-branch-outline' : 'alert-circle-outline'}
            size={14}
            color={isNormal ? colors.warning : colors.error}
          />
          <Text style={[styles.typeText, transferType === 'abnormal' && styles.abnormalText]}>
            {t(isNormal ? 'notification.transferNormal' : 'notification.transferAbnormal')}
          </Text>
        </View>
        <FormField
          kind="lines"
          label={t('notification.notesOptional')}
          placeholder={t('notification.addNoteForBroadcaster')}
          value={notes}
          max={MAX_NOTE}
          onChange={setNotes}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: spacing.md },
  subtitle: { ...typography.bodyLg, fontWeight: '600', color: colors.text },
  message: {
    ...typography.body,
    padding: spacing.md,
    borderRadius: radius.md,
    color: colors.textSecondary,
    backgroundColor: colors.surfaceHigh,
  },
  type: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.xs,
    borderRadius: radius.full,
    backgroundColor: colors.warningFade,
  },
  abnormal: { backgroundColor: colors.errorFade },
  typeText: { ...typography.caption, fontWeight: '600', color: colors.warning },
  abnormalText: { color: colors.error },
})
