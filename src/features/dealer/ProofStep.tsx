/*
 * Shows what a manual payment costs, where to send it, and a place for the picture that proves it.
 * The bank details come from the chosen bundle and run through a fixed table of rows, while the
 * picture and its upload state come in from the caller as one ProofState. ProofPicture starts
 * picking and displays the progress; ProofStep reads the same state to decide when the user may go
 * on.
 */
import type { BankDetails } from '@protocol/dealer'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { useCurrency } from '@/features/wallet/useCurrency'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { StepHead } from '@/ui/forms/StepHead'
import { Icon, type IconName } from '@/ui/Icon'
import { RowButton } from '@/ui/lists/RequestRow'
import { NoteBox } from '@/ui/NoteBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Section } from '@/ui/Section'
import { StatusPill } from '@/ui/StatusPill'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { OrderCard } from './OrderCard'
import { PaymentDetailRow } from './PaymentDetailRow'
import { type Choice, priceOf } from './restock'
import type { ProofState } from './useProof'

/**
 * The proof state is owned by the caller, so this step only reads it and calls its pick function.
 */
type ProofStepProps = { choice: Choice; proof: ProofState; onNext: () => void }

/** Where to pay, and the picture that shows it was done. */
export function ProofStep({ choice, proof, onNext }: ProofStepProps) {
  const t = useText('screens')
  const { formatPrice } = useCurrency()
  // Only a choice with a bundle can carry payment details, and the "in" check also narrows the
  // type so that bundle may be read. Without details the step drops the text under its heading and
  // shows a note in place of the bank rows.
  const details = 'bundle' in choice ? choice.bundle.paymentDetails : undefined
  // The button at the end needs both a proof and a finished upload. Checking proof alone would let
  // the user go on while isUploading is still true.
  return (
    <View style={styles.step}>
      <StepHead
        title={t('creatorHub.coinDealer.bundleTopup.step3ManualHeading')}
        text={details ? t('creatorHub.coinDealer.bundleTopup.step3ManualSub') : undefined}
      />
      <OrderCard title={t('creatorHub.coinDealer.bundleTopup.selectedBundle')} choice={choice} rows={[]} />
      <Text style={styles.amount}>
        {t('creatorHub.coinDealer.bundleTopup.amountToPay', { amount: formatPrice(priceOf(choice)) })}
      </Text>
      {details ? (
        <PaymentDetails details={details} />
      ) : (
        <NoteBox icon="alert-circle-outline" text={t('creatorHub.coinDealer.bundleTopup.noPaymentDetails')} />
      )}
      <Section title={`${t('creatorHub.coinDealer.bundleTopup.uploadTitle')} *`}>
        <Text style={styles.text}>{t('creatorHub.coinDealer.bundleTopup.uploadSub')}</Text>
        <ProofPicture proof={proof} />
      </Section>
      <Button
        label={`${t('creatorHub.coinDealer.bundleTopup.paidNextBtn')} → ${t('common:actions.next')}`}
        disabled={!proof.proof || proof.isUploading}
        onPress={onNext}
      />
    </View>
  )
}

/**
 * The order here is the order on the screen. The satisfies clause keeps the literal types, yet
 * makes the compiler reject a key that BankDetails lacks. Only entries with copies get a copy
 * button, here the account number, ifscCode and upiId.
 */
const rows = [
  { key: 'bankName', icon: 'business-outline', label: 'bank' },
  { key: 'accountName', icon: 'person-outline', label: 'accountName' },
  { key: 'accountNumber', icon: 'card-outline', label: 'accountNumber', copies: true },
  { key: 'ifscCode', icon: 'code-outline', label: 'ifscCode', copies: true },
  { key: 'upiId', icon: 'qr-code-outline', label: 'upiId', copies: true },
] as const satisfies readonly { key: keyof BankDetails; icon: IconName; label: string; copies?: true }[]

/**
 * Walks the table rather than the details, so a field that the table doesn't name is not shown,
 * apart from instructions, which follow as a note.
 */
function PaymentDetails({ details }: { details: BankDetails }) {
  const t = useText('common')
  return (
    <Section icon="card-outline" title={t('labels.paymentDetails')}>
      {rows.map(({ key, icon, label, ...row }) => {
        // A detail without a value leaves out its whole row instead of showing a bare label.
        // Further down, copyable asks whether the copies key is present, since entries without it
        // don't have that property in their type.
        const value = details[key]
        return value ? (
          <PaymentDetailRow
            key={key}
            icon={icon}
            label={t(`labels.${label}`)}
            value={value}
            copyable={'copies' in row}
          />
        ) : null
      })}
      {details.instructions ? <NoteBox text={details.instructions} /> : null}
    </Section>
  )
}

/**
 * The picture decides between the two views, and proof and isUploading only change the second one.
 * With a picture and isUploading true, the veil lies over it and the change button is disabled;
 * once uploading ends, the pill for an uploaded file appears only if proof is set.
 */
function ProofPicture({ proof: { picture, proof, isUploading, pick } }: { proof: ProofState }) {
  const t = useText('screens')
  if (!picture) {
    // The whole dashed area is the button, and it calls the same pick as the change button does
    // later.
    return (
      <Pressable role="button" onPress={pick} style={({ pressed }) => [styles.drop, pressed && styles.pressed]}>
        <Icon name="cloud-upload-outline" size={28} color={colors.primary} />
        <Text style={styles.drops}>{t('creatorHub.coinDealer.bundleTopup.tapToSelect')}</Text>
        <Text style={styles.text}>{t('common:labels.supportedFormats')}</Text>
      </Pressable>
    )
  }
  // The pill sits in a box that grows even when it is empty, so the change button keeps its place
  // at the end of the line.
  return (
    <View style={styles.proof}>
      <FrescoImage source={picture} resizeMode="cover" style={styles.picture} />
      {isUploading && (
        <View style={styles.veil}>
          <ActivityIndicator color={colors.white} />
          <Text style={styles.onVeil}>{t('common:messages.uploading')}</Text>
        </View>
      )}
      <View style={styles.line}>
        <View style={styles.grow}>
          {proof && !isUploading && (
            <View style={styles.line}>
              <StatusPill tone="success" icon="checkmark-circle" label={t('common:labels.uploaded')} />
            </View>
          )}
        </View>
        <RowButton tone="muted" label={t('common:actions.change')} disabled={isUploading} onPress={pick} />
      </View>
    </View>
  )
}

/**
 * The veil and the picture must share the height of 200. The veil is laid out against the whole
 * proof box, which also holds the line with the change button, so without its own height it would
 * cover that line too.
 */
const styles = StyleSheet.create({
  step: { gap: spacing.lg, paddingTop: spacing.lg },
  amount: { ...typography.h3, color: colors.goldLight },
  text: { ...typography.sm, color: colors.textSecondary },
  drop: {
    minHeight: 120,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.primaryBorder,
    borderRadius: radius.md,
  },
  pressed: { opacity: 0.7 },
  drops: { ...typography.body, color: colors.text },
  proof: { gap: spacing.sm },
  picture: { height: 200, borderRadius: radius.md },
  veil: {
    ...StyleSheet.absoluteFill,
    height: 200,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    borderRadius: radius.md,
    backgroundColor: palette.overlay.base,
  },
  onVeil: { ...typography.body, color: colors.white },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  grow: { flex: 1 },
})
