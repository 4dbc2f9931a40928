import type { DealerHold } from '@protocol/staffQueues'
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from '@/ui/Icon'
import { StatusPill } from '@/ui/StatusPill'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { whenTR } from '../../staffText'
import { blockOf, fmt, senderFacts, who } from './holdTexts'

type HoldCardProps = {
  hold: DealerHold
  isTrusted: boolean
  /** Undefined while something is being decided. */
  onTrust: ((isTrusted: boolean) => void) | undefined
}

/** Who sends what to whom, and what speaks against it. */
export function HoldCard({ hold, isTrusted, onTrust }: HoldCardProps) {
  const { amount, createdAt, source, agencyName, user, dealer, status } = hold
  const block = blockOf(hold)
  return (
    <>
      <View style={styles.line}>
        <Text style={styles.amount}>{fmt(amount)} fasulye</Text>
        <Text style={styles.small}>{whenTR(createdAt)}</Text>
      </View>
      {source === 'agency' && <Text style={styles.warning}>Ajans cüzdanı{agencyName ? `: ${agencyName}` : ''}</Text>}
      <Side label="Gönderen" name={who(user)}>
        {senderFacts(hold).map(({ label, isWarning }) => (
          <StatusPill key={label} isOutlined label={label} tone={isWarning ? 'error' : 'muted'} />
        ))}
      </Side>
      <Side label="Satıcı" name={who(dealer)}>
        {block && <StatusPill isOutlined label={block} tone="error" />}
      </Side>
      {status === 'processing' ? (
        <Text style={styles.warning}>İşleniyor… Birkaç saniyede kapanmazsa web panelden kayıtları kontrol et.</Text>
      ) : (
        <Pressable
          role="checkbox"
          aria-checked={isTrusted}
          disabled={!onTrust || status !== 'pending'}
          onPress={() => onTrust?.(!isTrusted)}
          style={({ pressed }) => [styles.trust, pressed && styles.pressed]}
        >
          <Icon
            name={isTrusted ? 'checkbox' : 'square-outline'}
            size={22}
            color={isTrusted ? colors.success : colors.textMuted}
          />
          <Text style={[styles.trustText, isTrusted && styles.trusted]}>
            Güvenilir kullanıcı (sonraki gönderimleri otomatik onaylansın)
          </Text>
        </Pressable>
      )}
    </>
  )
}

const Side = ({ label, name, children }: { label: string; name: string; children: ReactNode }) => (
  <View style={styles.side}>
    <Text style={styles.small}>{label}</Text>
    <Text style={styles.name}>{name}</Text>
    <View style={styles.chips}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.sm },
  amount: { ...typography.h2, color: colors.text },
  small: { ...typography.sm, color: colors.textSecondary },
  warning: { ...typography.body, color: colors.warning },
  side: { gap: spacing.s2, padding: spacing.sm, borderRadius: radius.sm, backgroundColor: palette.glass.base },
  name: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
  trust: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  pressed: { opacity: 0.6 },
  trustText: { ...typography.body, flex: 1, color: colors.textSecondary },
  trusted: { color: colors.success },
})
