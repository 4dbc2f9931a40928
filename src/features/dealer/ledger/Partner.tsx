import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'

export type PartnerProps = {
  /** Whoever sent or received. Deleted accounts are gone from the record. */
  partner: { name?: string; playerId?: string; picture?: string }
  size: number
  /** Below the name. */
  lines?: ReactNode
  right?: ReactNode
}

/** The other side of a transfer, and what it was about. */
export function Partner({ partner: { name, playerId, picture }, size, lines, right }: PartnerProps) {
  const t = useText('common')
  return (
    <View style={styles.row}>
      <Avatar uri={picture} name={name || t('user')} size={size} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {name || t('user')}
        </Text>
        {lines ?? (playerId ? <Text style={styles.id}>ID: {playerId}</Text> : null)}
      </View>
      <View style={styles.right}>{right}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.md, paddingVertical: spacing.s10 },
  // Arabic names, too, begin beside the picture.
  words: { flex: 1, alignItems: 'flex-start', gap: 1 },
  name: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  id: { ...typography.sm, color: colors.textSecondary },
  right: { alignItems: 'flex-end', gap: spacing.s2 },
})
