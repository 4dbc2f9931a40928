import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import type { PaymentSupportContext } from '@/core/pages/routes'
import type { TextKey } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { FittingText } from '@/ui/text/FittingText'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'

const reasons: Partial<Record<string, TextKey<'screens'>>> = {
  DAILY_COUNT_REACHED: 'supportChat.ctx.limit',
  DAILY_LIMIT_REACHED: 'supportChat.ctx.limit',
  DAILY_LIMIT_EXCEEDED: 'supportChat.ctx.limit',
  USER_BLOCKED: 'supportChat.ctx.blocked',
  BILLING_DISABLED: 'supportChat.ctx.storeClosed',
  VERIFY_FAILED: 'supportChat.ctx.notCredited',
  NO_RECEIPT: 'supportChat.ctx.notCredited',
  // Nobody has paid yet.
  PENDING: 'supportChat.ctx.failed',
}

type PaymentContextCardProps = { context: PaymentSupportContext; onClose: () => void }

/** What goes to support with the next message, so that nobody has to ask for it. */
export function PaymentContextCard({ context: { code, orderId, coins, pending }, onClose }: PaymentContextCardProps) {
  const t = useText('screens')
  const reason = t(reasons[code] ?? (pending ? 'supportChat.ctx.notCredited' : 'supportChat.ctx.failed'))
  const details = [
    orderId && t('supportChat.ctx.order', { order: orderId }),
    coins && t('supportChat.ctx.coins', { coins: formatNumber(coins) }),
  ].filter(Boolean)

  return (
    <View style={styles.card}>
      <Icon name="card-outline" size={22} color={colors.warning} />
      <View style={styles.words}>
        <FittingText minScale={0.75} style={styles.title}>
          {[t('supportChat.ctx.payment'), reason].join(' · ')}
        </FittingText>
        {details.length > 0 && (
          <FittingText minScale={0.75} style={styles.details}>
            {details.join(' · ')}
          </FittingText>
        )}
        <Text style={styles.hint}>{t('supportChat.ctx.hint')}</Text>
      </View>
      <IconButton isPlain icon="close" label={t('common:buttons.close')} onPress={onClose} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s10,
    marginHorizontal: spacing.s10,
    paddingLeft: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderColor: colors.warningBorder,
    borderRadius: radius.md,
    backgroundColor: colors.warningFade,
  },
  words: { flex: 1 },
  title: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.text },
  details: { ...typography.caption, color: colors.textSecondary },
  hint: { ...typography.xs, ...paragraph, color: colors.textSecondary },
})
