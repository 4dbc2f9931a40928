/*
 * Shows one labelled value with an icon and, on request, a button that copies the value and
 * confirms it in a dialog.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { copyText } from '@/platform/copyText'
import { Icon, type IconName } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'

/**
 * Without copyable there is no button, but the value can still be selected by hand.
 */
type PaymentDetailRowProps = { icon: IconName; label: string; value: string; copyable?: boolean }

/** One thing that a bank wants to know. */
export function PaymentDetailRow({ icon, label, value, copyable = false }: PaymentDetailRowProps) {
  const t = useText('common')
  const copy = async () => {
    // The dialog claims that the text was copied, so it must wait for the result and stay away
    // when copyText reports no success.
    if (!(await copyText(value))) return
    dialog.tell({
      title: t('messages.copied'),
      message: t('messages.copiedToClipboard'),
      icon: 'copy-outline',
      iconColor: colors.success,
    })
  }
  return (
    <View style={styles.row}>
      <Icon name={icon} size={18} color={colors.primary} />
      <View style={styles.words}>
        <Text style={styles.label}>{label}</Text>
        <Text selectable style={styles.value}>
          {value}
        </Text>
      </View>
      {copyable && <IconButton isPlain icon="copy-outline" label={`${t('buttons.copy')}: ${label}`} onPress={copy} />}
    </View>
  )
}

/**
 * The words take all the width that is left, which keeps the copy button at the end of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  words: { flex: 1 },
  label: { ...typography.sm, color: colors.textSecondary },
  value: { ...typography.body, fontWeight: typography.weight.bold, color: colors.text },
})
