import { StyleSheet, Text, View } from 'react-native'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { StepHead } from '@/ui/forms/StepHead'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { dialog } from '@/ui/sheets/dialog'
import { colors, gradients, radius, spacing, typography } from '@/ui/theme'
import { submitTopupRequest } from './dealerApi'
import { reloadDealer } from './dealerQueries'
import { OrderCard } from './OrderCard'
import { type Choice, priceOf } from './restock'
import type { ProofState } from './useProof'

type PaidStepProps = { choice: Choice; proof: ProofState; onDone: () => void }

/** What the bank calls the payment, and the request. The coins come once somebody has looked at it. */
export function PaidStep({ choice, proof, onDone }: PaidStepProps) {
  const t = useText('screens')
  const { formatPrice } = useCurrency()
  const bundleId = 'bundle' in choice ? choice.bundle._id : ''
  const { proof: sent, reference, notes } = proof
  const paymentReference = reference.trim()
  const failed = {
    title: t('creatorHub.coinDealer.bundleTopup.submissionFailed'),
    fallback: t('common:messages.tryAgain'),
  }
  const { run, busy } = useSpend({
    // It was paid at the bank, and counts there by its reference.
    what: `bundle ${bundleId} by ${paymentReference}`,
    send: () => {
      const dealerNotes = notes.trim()
      return submitTopupRequest({
        bundleId,
        paymentReference,
        paymentProofUrl: sent?.url ?? '',
        paymentProofFilename: sent?.name,
        ...(dealerNotes && { dealerNotes }),
      })
    },
    refresh: () => reloadDealer('dashboard'),
    done: () => {
      dialog.tell({
        title: t('creatorHub.coinDealer.bundleTopup.submitted'),
        message: t('creatorHub.coinDealer.bundleTopup.submittedMessage'),
        tone: 'success',
      })
      onDone()
    },
    failed: (error) => dialog.fail(error, failed),
  })
  const submit = () => {
    const missing = !paymentReference ? 'enterPaymentRef' : !sent ? 'uploadScreenshot' : undefined
    if (!missing) return run()
    const message = t(`creatorHub.coinDealer.bundleTopup.${missing}`)
    return dialog.tell({ title: t('common:messages.required'), message, tone: 'warning' })
  }
  return (
    <View style={styles.step}>
      <StepHead
        title={t('creatorHub.coinDealer.bundleTopup.step4Heading')}
        text={t('creatorHub.coinDealer.bundleTopup.step4Sub')}
      />
      <OrderCard
        title={t('creatorHub.coinDealer.bundleTopup.orderSummary')}
        choice={choice}
        rows={[
          {
            label: t('creatorHub.coinDealer.bundleTopup.amountPaid'),
            value: formatPrice(priceOf(choice)),
          },
        ]}
      />
      {proof.picture && (
        <View style={styles.line}>
          <Text style={[styles.grow, styles.text]}>{t('creatorHub.coinDealer.bundleTopup.paymentProof')}</Text>
          <FrescoImage source={proof.picture} resizeMode="cover" style={styles.small} />
          <Icon name="checkmark-circle" size={20} color={colors.success} />
        </View>
      )}
      <View style={styles.field}>
        <FormField
          kind="code"
          label={`${t('creatorHub.coinDealer.bundleTopup.paymentRefLabel')} *`}
          placeholder={t('creatorHub.coinDealer.bundleTopup.paymentRefPlaceholder')}
          value={reference}
          onChange={proof.setReference}
        />
        <Text style={styles.text}>{t('creatorHub.coinDealer.bundleTopup.paymentRefHint')}</Text>
      </View>
      <FormField
        kind="lines"
        label={t('creatorHub.coinDealer.optional', {
          label: (say) => say('creatorHub.coinDealer.bundleTopup.notesLabel'),
        })}
        placeholder={t('creatorHub.coinDealer.bundleTopup.notesPlaceholder')}
        value={notes}
        onChange={proof.setNotes}
      />
      <Button
        label={`${t('creatorHub.coinDealer.bundleTopup.submitBtn')} 🚀`}
        colors={gradients.success}
        busy={busy}
        onPress={submit}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  step: { gap: spacing.lg, paddingTop: spacing.lg },
  text: { ...typography.sm, color: colors.textSecondary },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  grow: { flex: 1 },
  small: { width: 44, height: 44, borderRadius: radius.sm },
  field: { gap: spacing.xs },
})
