/*
 * Shows an agency owner that a broadcaster asks for another contract, and sends the answer.
 * AnswerButtons starts the action with 'accept' or 'reject'; once the answer has gone through, the
 * owner is told and the member is changed on the spot. The row keeps no state of its own beyond
 * the running action.
 */
import type { AgencyMember, Answer } from '@protocol/agencies'
import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { AnswerButtons } from './AnswerButtons'
import { respondOwnerContractChange } from './agenciesApi'
import { changeMember, reloadAgency } from './agencyQueries'
import { contractFailed, tellContractAnswer } from './contractNotices'
import { contractWord } from './contracts'

/** A broadcaster who wants another contract. */
export function ContractWish({ member }: { member: AgencyMember }) {
  const t = useText('screens')
  const { _id, contractChange, contractType, profilePicture, username } = member
  const name = username || t('common:user')
  // One action serves both buttons. Its argument is the answer, which is how AnswerButtons knows
  // which of the two should look busy while both are disabled.
  const answering = useAction<Answer>({
    // The member's _id names the request, so there is no separate id for the wish.
    send: (response) => respondOwnerContractChange(_id, response),
    done: (_answer, response) => {
      tellContractAnswer(t('agencyContract.contractTitle'), response)
      // Either answer settles the wish, so contractChange goes to null. Only a yes changes the
      // contract: from 'free' with a wish for 'approved', the member becomes 'approved', while
      // after a no the spread of false adds nothing and 'free' stays. Should the wish lack its
      // target, the old type is kept.
      changeMember(_id, {
        contractChange: null,
        ...(response === 'accept' && { contractType: contractChange?.to ?? contractType }),
      })
    },
    // Whoever answers too late then sees what holds now.
    refresh: reloadAgency,
    failed: (error) => contractFailed(error),
  })
  return (
    <View style={styles.wish}>
      <View style={styles.line}>
        <Avatar uri={profilePicture} name={name} size={40} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Text style={styles.text}>
            {t('agencyContract.memberRequested', { to: contractWord(contractChange?.to) })}
          </Text>
        </View>
      </View>
      <AnswerButtons answering={answering} />
    </View>
  )
}

const styles = StyleSheet.create({
  wish: { gap: spacing.sm, paddingVertical: spacing.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  words: { flex: 1, alignItems: 'flex-start' },
  name: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
})
