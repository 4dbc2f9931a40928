import type { Answer } from '@protocol/agencies'
import type { AppNotification } from '@protocol/notifications'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { AnswerButtons } from '@/features/agencies/AnswerButtons'
import { respondToTransferAsOwner } from '@/features/agencies/agenciesApi'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { StatusPill } from '@/ui/StatusPill'
import { dialog } from '@/ui/sheets/dialog'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { reloadNotifications, writeAnswer } from '../inbox/useNotificationList'
import { answerLooks } from './answerLooks'
import { tellAnswer } from './givenAnswer'

const MAX_NOTE = 300

type TransferSheetProps = { question: AppNotification } & QuestionSheetProps<never>

/** An owner lets a broadcaster go, or not. */
export function TransferSheet({ question: notification, answer, ...sheet }: TransferSheetProps) {
  const t = useText('screens')
  const common = useText('common')
  const [notes, setNotes] = useState('')
  const { _id, title, message, data } = notification
  const { transferId, transferType = 'normal' } = data ?? {}

  const respond = useAction({
    ask: (given: Answer) => ({
      ...answerLooks[given],
      title: t(given === 'accept' ? 'notification.acceptTransferQ' : 'notification.rejectTransferQ'),
      message: t(given === 'accept' ? 'notification.forwardedToAdminDesc' : 'notification.transferCancelledDesc'),
      yes: t(given === 'accept' ? 'notification.accept' : 'notification.reject'),
      no: common('buttons.cancel'),
      danger: given === 'reject',
    }),
    send: (given: Answer) => respondToTransferAsOwner(String(transferId), given, notes),
    refresh: reloadNotifications,
    done(_, given) {
      writeAnswer(_id, given)
      tellAnswer(notification, given)
      answer(null)
    },
    failed: (error) => dialog.fail(error, { title: common('status.error'), fallback: common('alerts.failedRespond') }),
  })

  const isNormal = transferType === 'normal'
  return (
    <Sheet
      {...sheet}
      kind="card"
      title={t('notification.transferRequest')}
      left={<Icon name="swap-horizontal-outline" size={22} color={colors.warning} />}
      busy={respond.busy}
      backdropCloses={false}
      footer={<AnswerButtons answering={respond} />}
      onClose={() => answer(null)}
    >
      <View style={styles.content}>
        {title !== t('notification.transferRequest') && <Text style={styles.subtitle}>{title}</Text>}
        <Text style={styles.message}>{message}</Text>
        <View style={styles.type}>
          <StatusPill
            isOutlined
            tone={isNormal ? 'warning' : 'error'}
            icon={isNormal ? 'git-branch-outline' : 'alert-circle-outline'}
            label={t(isNormal ? 'notification.transferNormal' : 'notification.transferAbnormal')}
          />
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
  type: { flexDirection: 'row' },
})
