import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { useFamilyPage } from './familyPage'

/** What the leader wants everybody to know. */
export function Announcement() {
  const t = useText('screens')
  const { announcement } = useFamilyPage().family
  if (!announcement) return null
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {t('family.profile.announcement')}
      </Text>
      <Text style={styles.text}>{announcement}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.xs,
    padding: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.soft,
  },
  title: { ...typography.caption, color: colors.textSecondary },
  text: { ...typography.body, ...paragraph, color: colors.text },
})
