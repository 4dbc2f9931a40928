/*
 * Shows an invitation to an agency in a sheet and, while it is pending, takes the user's answer.
 * The outer component remembers the last invitation, so that the sheet still has its content while
 * it closes. The inner one holds the chosen contract and the answer under way. An answer goes from
 * the buttons to `respond`, which has the question to ask, the request to send and what follows:
 * the caller hears of it, the sheet closes and a dialog tells the result.
 */
import type { AgencyInvitation, Answer, ContractType } from '@protocol/agencies'
import { useDeferredValue, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { AnswerButtons } from '@/features/agencies/AnswerButtons'
import { respondToInvitation } from '@/features/agencies/agenciesApi'
import { ContractChoiceCards } from '@/features/agencies/ContractChoiceCards'
import { isContractOffer } from '@/features/agencies/contracts'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, gradients, radius, shadows, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { myInvitationsKey } from '../inbox/useInvitations'
import { InvitationStatusBadge } from './InvitationStatusBadge'
import { agencyWord, inviteRoleWord } from './invitationTexts'

type InvitationRespondModalProps = {
  /** As the list has it now. Without one there is no sheet. */
  invitation: AgencyInvitation | null
  onClose: () => void
  /**
   * Called only after the answer was sent without an error, and before `onClose`.
   */
  onResponded: (id: string, answer: Answer) => void
}

/** An invitation to an agency, with the way to say yes or no to it. */
export function InvitationRespondModal({ invitation, ...does }: InvitationRespondModalProps) {
  // Stays as it was while it leaves.
  const [shown, setShown] = useState(invitation)
  // Setting state while rendering makes React start over at once, before the old invitation is
  // drawn again. The comparison keeps this from going round forever, and null is passed over so
  // that the last invitation stays.
  if (invitation && invitation !== shown) setShown(invitation)

  // Nothing is mounted before the first invitation. Another id gives a fresh `Invitation`, so a
  // contract chosen for one is never carried over to the next. A newer copy with the same id keeps
  // the choice.
  return shown && <Invitation key={shown._id} visible={invitation !== null} invitation={shown} {...does} />
}

/**
 * Inside, there always is an invitation, and `visible` says whether the list still has it open.
 */
type Props = Omit<InvitationRespondModalProps, 'invitation'> & { invitation: AgencyInvitation; visible: boolean }

function Invitation({ invitation, visible, onClose, onResponded }: Props) {
  // What is created open doesn't come in, but stands there at once.
  const isCreated = useDeferredValue(true, false)
  const t = useText('screens')
  // Undefined until the user picks one. With an offer on the table the "yes" waits for that.
  const [contract, setContract] = useState<ContractType>()
  // A missing share counts as 0, both in the question and on the sheet.
  const { _id, invitationType, commissionShare = 0, contractOffer, inviter, createdAt } = invitation
  // A function of the translator, not a text yet: the title calls it with `t`, the other texts
  // take it as a value.
  const agency = agencyWord(invitation.agency)
  const role = inviteRoleWord(invitationType)
  const isBroadcaster = invitationType === 'broadcaster'
  const isPending = invitation.userStatus === 'pending'
  // Null unless the invitation is pending, is for a broadcaster and carries an offer that
  // `isContractOffer` accepts. With null there are no cards to choose from, no contract is sent
  // and the "yes" is free at once.
  const offer = isPending && isBroadcaster && isContractOffer(contractOffer) ? contractOffer : null

  const respond = useAction({
    // Both questions are constants declared further down. That works because they are called only
    // on an answer, when the render has long passed them.
    ask: (answer: Answer) => (answer === 'accept' ? acceptQuestion() : declineQuestion()),
    // The contract goes along only with a "yes" to an offer. One that was picked before declining
    // is left out.
    send: (answer: Answer) => respondToInvitation(_id, answer, answer === 'accept' && offer ? contract : undefined),
    done(_, answer) {
      onResponded(_id, answer)
      onClose()
      if (answer === 'accept') {
        // A broadcaster's "yes" has words of its own, which name the agency but no role.
        const joined = isBroadcaster
          ? t('agencyContract.acceptedPendingAdmin', { agency })
          : t('notification.joinedAsRole', { agency, role })
        dialog.tell({ title: t('notification.acceptedTitle'), message: joined, tone: 'success' })
      } else {
        const look = { icon: 'close-circle-outline', iconColor: colors.textMuted } as const
        dialog.tell({ title: t('notification.declinedTitle'), message: t('notification.invitationDeclined'), ...look })
      }
    },
    refresh: [myInvitationsKey],
    // Doesn't close the sheet: the chosen contract is still there for another try.
    failed: (error) =>
      dialog.fail(error, { title: t('notification.errorTitle'), fallback: t('notification.respondFailed') }),
  })

  // The commission is named only when the invitation isn't for a broadcaster, just as the sheet
  // shows the share only then.
  const acceptQuestion = () => ({
    title: t('notification.acceptInvitationQ'),
    message: isBroadcaster
      ? t('agencyContract.joinAsBroadcasterQ', { agency })
      : t('notification.joinAsRoleQ', { agency, role, commission: commissionShare }),
    icon: 'checkmark-circle-outline' as const,
    iconColor: colors.success,
    yes: t('notification.accept'),
    no: t('notification.cancel'),
  })
  // The only one of the two questions that is marked as `danger`.
  const declineQuestion = () => ({
    title: t('notification.declineInvitationQ'),
    message: t('notification.declineFromQ', { agency }),
    icon: 'close-circle-outline' as const,
    iconColor: colors.error,
    yes: t('notification.decline'),
    no: t('notification.cancel'),
    danger: true,
  })

  // Used as the footer only while the invitation is pending. An answered one can be read, but not
  // answered again.
  const answers = (
    <AnswerButtons answering={respond} no={t('notification.decline')} canAccept={!offer || contract !== undefined} />
  )
  // `isCreated` is false in the first render and true in the deferred one right after it. So the
  // sheet sees `visible` change from false to true, even when it is mounted with an invitation
  // already there.
  return (
    <Sheet
      visible={visible && isCreated}
      kind="card"
      title={agency(t)}
      busy={respond.busy}
      footer={isPending && answers}
      onClose={onClose}
    >
      <View style={styles.content}>
        <GradientBox colors={gradients.brand} style={styles.crest}>
          <Icon name="business-outline" size={36} color={colors.white} />
        </GradientBox>
        <Text style={styles.invited}>
          {isPending ? t('notification.invitedAsRole', { role }) : t('notification.invitationDetails')}
        </Text>
        {!isBroadcaster && (
          <View style={styles.share}>
            <Text style={styles.shareTitle}>{t('notification.commissionShare')}</Text>
            <Text style={styles.shareValue}>{commissionShare}%</Text>
            <Text style={styles.hint}>{t('notification.commissionHint')}</Text>
          </View>
        )}
        {offer && <ContractChoiceCards offer={offer} value={contract} onChange={setContract} />}
        <View style={styles.row}>
          <Text style={styles.label}>{t('notification.status')}</Text>
          <InvitationStatusBadge status={invitation.finalStatus} />
        </View>
        {inviter && (
          <View style={styles.row}>
            <Text style={styles.label}>{t('notification.invitedBy')}</Text>
            <Text numberOfLines={1} style={styles.value}>
              {inviter.username || t('notification.userFallback')}
            </Text>
          </View>
        )}
        <Text style={styles.hint}>{t('notification.receivedOn', { date: dateText(createdAt, 'MMM d, yyyy') })}</Text>
      </View>
    </Sheet>
  )
}

/**
 * The crest's radius is half of its 76, which makes it a circle. `flexShrink` lets a long name
 * give way to its label instead of pushing it out of the row.
 */
const styles = StyleSheet.create({
  content: { gap: spacing.md },
  crest: {
    ...shadows.glowCyan,
    alignSelf: 'center',
    width: 76,
    height: 76,
    marginVertical: spacing.sm,
    borderRadius: 38,
    alignItems: 'center',
    justifyContent: 'center',
  },
  invited: { ...typography.bodyLg, fontWeight: '600', color: colors.text, textAlign: 'center' },
  share: {
    alignItems: 'center',
    gap: 2,
    padding: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: colors.primaryFade,
  },
  shareTitle: { ...typography.caption, color: colors.textSecondary },
  shareValue: { ...typography.h1, color: colors.primary },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.md },
  label: { ...typography.body, color: colors.textSecondary },
  value: { ...typography.body, flexShrink: 1, fontWeight: '600', color: colors.text },
  hint: { ...typography.caption, color: colors.textMuted, textAlign: 'center' },
})
