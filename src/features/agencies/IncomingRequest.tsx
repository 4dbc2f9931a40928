/*
 * Shows an agency who wants to join, from which agency they come and why, and lets it accept or
 * refuse. A press on either button first asks for confirmation, then sends the answer, then tells
 * the outcome and removes the request. All of these steps get the same response, and each picks
 * its words by it.
 */
import type { Answer, IncomingTransfer } from '@protocol/agencies'
import { StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { Avatar } from '@/features/people/Avatar'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AnswerButtons } from './AnswerButtons'
import { respondToIncomingTransfer } from './agenciesApi'
import { reloadAgency, removeIncoming } from './agencyQueries'
import { ContractBadge } from './ContractBadge'
import { contractFailed } from './contractNotices'

/** Somebody who wants to join. */
export function IncomingRequest({ transfer }: { transfer: IncomingTransfer }) {
  const t = useText('screens')
  // Besides _id, each of these may be missing: the badge and the reason are then left out, and an
  // unnamed agency becomes a dash.
  const { _id, broadcaster, currentAgency, createdAt, contractType, reason } = transfer
  // Uses || and not ??, so that an empty username also moves on to the full name, and from there
  // to the general word for a user.
  const name = broadcaster?.username || broadcaster?.fullName || t('common:user')
  // Shared by the question and the notice after it, so both dialogs carry the same heading.
  const title = t('agencyContract.incomingTitle')
  const answering = useAction<Answer>({
    // A function, because the two answers need different questions. 'reject' gives the red icon
    // and the dangerous look, 'accept' the green one. The button that confirms takes its text from
    // the response itself, so it says the same as the button just pressed.
    ask: (response) => {
      const isAccepted = response === 'accept'
      return {
        title,
        message: t(`agencyContract.${isAccepted ? 'incomingConfirmAccept' : 'incomingConfirmReject'}`, { name }),
        icon: isAccepted ? 'checkmark-circle-outline' : 'close-circle-outline',
        iconColor: isAccepted ? colors.success : colors.error,
        yes: t(`agencyContract.${response}`),
        danger: !isAccepted,
      }
    },
    // Here _id is that of the transfer, not of the broadcaster.
    send: (response) => respondToIncomingTransfer(_id, response),
    // The first argument is what the server said, which isn't needed; the words follow from what
    // was sent.
    done: (_answer, response) => {
      const isAccepted = response === 'accept'
      dialog.tell({
        title,
        message: t(`agencyContract.${isAccepted ? 'incomingAccepted' : 'incomingRejected'}`),
        tone: isAccepted ? 'success' : 'info',
      })
      // Takes the request away by its _id after either answer, as a refused one is just as settled
      // as an accepted one.
      removeIncoming(_id)
    },
    refresh: reloadAgency,
    failed: (error) => contractFailed(error),
  })
  return (
    <View style={styles.transfer}>
      <View style={styles.line}>
        <Avatar uri={broadcaster?.profilePicture} name={name} size={40} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text numberOfLines={2} style={styles.text}>
            {broadcaster?.playerId ? `ID: ${broadcaster.playerId} · ` : ''}
            {isolate(t('agencyContract.incomingFrom', { from: currentAgency?.name || '—' }))}
          </Text>
          <Text style={styles.text}>{dateText(createdAt, 'MMM d, yyyy')}</Text>
        </View>
        {contractType && <ContractBadge small type={contractType} />}
      </View>
      {reason ? (
        <Text numberOfLines={3} style={styles.reason}>
          {t('agencyContract.reasonLine', { reason })}
        </Text>
      ) : null}
      <AnswerButtons answering={answering} />
    </View>
  )
}

const styles = StyleSheet.create({
  transfer: { gap: spacing.sm, paddingVertical: spacing.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  words: { flex: 1, alignItems: 'flex-start' },
  name: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  reason: { ...typography.bodySm, fontStyle: 'italic', color: colors.text },
})
