import type { FoundPerson } from '@protocol/agencies'
import { StyleSheet, Text, View } from 'react-native'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { Avatar } from './Avatar'

/** Whom somebody is about to send something to: by name, also who hides elsewhere. */
export function FoundCard({ person: { username = '', playerId, profilePicture } }: { person: FoundPerson }) {
  const t = useText('common')
  const name = username || t('user')
  return (
    <View style={styles.card}>
      <Avatar uri={profilePicture} name={name} size={48} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.text}>
          {isolate(`@${username}`)}
        </Text>
        <Text style={styles.text}>ID: {playerId ?? '—'}</Text>
      </View>
      <Icon name="checkmark-circle" size={24} color={colors.success} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    borderRadius: radius.lg,
    backgroundColor: colors.primaryFade,
  },
  words: { flex: 1, alignItems: 'flex-start' },
  name: { ...typography.h3, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
})
