import type { Answer } from '@protocol/agencies'
import type { BroadcasterContract } from '@protocol/creator'
import { StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { AnswerButtons } from '@/features/agencies/AnswerButtons'
import { respondBroadcasterContractChange } from '@/features/agencies/agenciesApi'
import { ContractBadge } from '@/features/agencies/ContractBadge'
import { contractFailed, tellContractAnswer } from '@/features/agencies/contractNotices'
import { contractWord, formatRate, isContractOffer, otherContract } from '@/features/agencies/contracts'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Section } from '@/ui/Section'
import { dialog } from '@/ui/sheets/dialog'
import { Figures } from '@/ui/text/Figures'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { requestBroadcasterContractChange } from '../creatorApi'

type ContractCardProps = { contract: BroadcasterContract; onChanged: () => unknown }

/** What a broadcaster has agreed on with their agency, and how to change it: both sides have to want it. */
export function ContractCard({ contract, onChanged }: ContractCardProps) {
  const t = useText('screens')
  const { type = 'approved', since, perMillion, pendingChange } = contract
  const rates = isContractOffer(perMillion) ? perMillion[type] : undefined
  const rate = (value: unknown) => t('agencyContract.perMillion', { x: formatRate(value) })
  return (
    <Section title={t('agencyContract.myContract')}>
      <View style={styles.line}>
        <ContractBadge type={type} />
        {since && (
          <Text style={styles.text}>{t('agencyContract.since', { date: dateText(since, 'MMM d, yyyy') })}</Text>
        )}
      </View>
      {rates && (
        <Figures
          columns={2}
          cells={[
            { value: rate(rates.broadcaster), label: t('agencyContract.myRate') },
            { value: rate(rates.agency), label: t('agencyContract.agencyRate') },
          ]}
        />
      )}
      <Text style={styles.text}>{t(`agencyContract.${type === 'free' ? 'freeDesc' : 'approvedDesc'}`)}</Text>
      {pendingChange?.requestedBy === 'owner' ? (
        <AnswerBox to={pendingChange.to} onChanged={onChanged} />
      ) : pendingChange?.requestedBy === 'broadcaster' ? (
        <Text style={styles.box}>{t('agencyContract.myRequestPending')}</Text>
      ) : (
        <ChangeButton type={type} onChanged={onChanged} />
      )}
    </Section>
  )
}

type ChangeButtonProps = Pick<ContractCardProps, 'onChanged'> & { type: string }

function ChangeButton({ type, onChanged }: ChangeButtonProps) {
  const t = useText('screens')
  const target = otherContract(type)
  const { run, busy } = useAction({
    ask: {
      title: t('agencyContract.changeContract'),
      message: t('agencyContract.changeConfirmMsg', { to: contractWord(target) }),
      icon: 'document-text-outline',
      yes: t('common:buttons.submit'),
    },
    send: () => requestBroadcasterContractChange(target),
    done: () => {
      dialog.tell({
        title: t('agencyContract.myContract'),
        message: t('agencyContract.changeRequested'),
        tone: 'success',
      })
    },
    // The other side may have changed something meanwhile.
    refresh: onChanged,
    failed: (error) => contractFailed(error),
  })
  return (
    <Button
      kind="outline"
      icon="document-text-outline"
      label={t('agencyContract.changeContract')}
      busy={busy}
      onPress={run}
    />
  )
}

type AnswerBoxProps = Pick<ContractCardProps, 'onChanged'> & { to: string | undefined }

function AnswerBox({ to, onChanged }: AnswerBoxProps) {
  const t = useText('screens')
  const answering = useAction<Answer>({
    send: respondBroadcasterContractChange,
    done: (_answer, response) => tellContractAnswer(t('agencyContract.myContract'), response),
    refresh: onChanged,
    failed: (error) => contractFailed(error),
  })
  return (
    <View style={styles.answer}>
      <Text style={styles.box}>{t('agencyContract.ownerWantsChange', { to: contractWord(to) })}</Text>
      <AnswerButtons answering={answering} />
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
  text: { ...typography.sm, color: colors.textSecondary },
  answer: { gap: spacing.sm },
  box: {
    ...typography.body,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.warningBorder,
    borderRadius: radius.md,
    color: colors.text,
    backgroundColor: colors.warningFade,
  },
})
