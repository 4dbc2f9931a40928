import { useQuery } from '@tanstack/react-query'
import { Pressable, StyleSheet, Text } from 'react-native'
import { StateView } from '@/ui/StateView'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { staffListCanned } from '../staffSupportApi'

/** Texts that the team has ready. One that is chosen can still be changed. */
export function CannedReplies({ onPick }: { onPick: (text: string) => void }) {
  const replies = useQuery({ queryKey: ['staffCannedReplies'], queryFn: staffListCanned })
  if (!replies.data) return <StateView query={replies} />
  if (replies.data.length === 0) return <Text style={styles.text}>Henüz hazır cevap yok (panelden eklenir).</Text>
  return replies.data.map(({ _id, title, text }) => (
    <Pressable
      key={_id}
      role="button"
      onPress={() => onPick(text)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Text style={styles.title}>{title}</Text>
      <Text numberOfLines={2} style={styles.text}>
        {text}
      </Text>
    </Pressable>
  ))
}

const styles = StyleSheet.create({
  row: {
    // A pressed row reaches past its text, which stands below the title.
    marginHorizontal: -spacing.md,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderRadius: radius.md,
  },
  pressed: { backgroundColor: palette.glass.base },
  title: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.bodySm, color: colors.textSecondary },
})
