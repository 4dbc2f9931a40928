import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { useAfter } from '@/core/useAfter'
import { copyText } from '@/platform/copyText'
import { Icon } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'

const TOLD_MS = 1500

/** A number that people read out to support. A tap copies it, and the mark says so for a moment. */
export function CopyRow({ label, value }: { label: string; value: string | undefined }) {
  const [isCopied, setCopied] = useState(false)
  useAfter(isCopied && TOLD_MS, () => setCopied(false))

  const copy = async () => {
    if (value && (await copyText(value))) setCopied(true)
  }
  return (
    <Pressable
      role="button"
      aria-label={`${label}: ${value ?? '—'}`}
      disabled={!value}
      onPress={copy}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} style={styles.value}>
        {value ?? '—'}
      </Text>
      {value && (
        <Icon
          name={isCopied ? 'checkmark' : 'copy-outline'}
          size={16}
          color={isCopied ? colors.success : colors.textSecondary}
        />
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: palette.glass.border,
  },
  pressed: { opacity: 0.6 },
  label: { ...typography.body, color: colors.textSecondary },
  value: { ...typography.sm, flex: 1, textAlign: 'right', color: colors.text },
})
