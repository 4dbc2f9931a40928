/*
 * Draws the lines of paymentLines in a bordered box, the first one in a heavier font because it
 * holds the reason. The box itself doesn't look at isAdmin but passes it on, and gets three lines
 * for an admin and two for others.
 */
import type { SupportPaymentContext } from '@protocol/support'
import { StyleSheet, Text, View } from 'react-native'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { paymentLines } from './consoleTexts'

/** What went wrong with a payment, so that nobody has to ask. */
export const PaymentBox = ({ context, isAdmin }: { context: SupportPaymentContext; isAdmin: boolean }) => (
  <View style={styles.box}>
    {paymentLines(context, isAdmin).map((line, i) => (
      <Text key={i} style={i === 0 ? styles.reason : styles.detail}>
        {line}
      </Text>
    ))}
  </View>
)

const styles = StyleSheet.create({
  box: {
    gap: 2,
    marginHorizontal: spacing.md,
    marginBottom: spacing.sm,
    padding: spacing.s10,
    borderWidth: 1,
    borderColor: colors.warningBorder,
    borderRadius: radius.md,
    backgroundColor: colors.warningFade,
  },
  reason: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.text },
  detail: { ...typography.sm, color: colors.textSecondary },
})
