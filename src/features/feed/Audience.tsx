import type { PostPrivacy } from '@protocol/feed'
import { StyleSheet, Text, View } from 'react-native'
import type { TextKey } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'

/** Who can see a post. */
export const audiences: Record<PostPrivacy, { text: TextKey<'screens'>; icon: IconName }> = {
  public: { text: 'createPost.privacyPublic', icon: 'globe-outline' },
  friends: { text: 'createPost.privacyFriends', icon: 'people-outline' },
  private: { text: 'createPost.privacyOnlyMe', icon: 'lock-closed-outline' },
}

/** For its author. */
export function Audience({ privacy = 'public' }: { privacy?: PostPrivacy }) {
  const t = useText('screens')
  const { text, icon } = audiences[privacy] ?? audiences.public
  return (
    <View style={styles.line}>
      <Icon name={icon} size={13} color={colors.textMuted} />
      <Text style={styles.text}>{t(text)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  text: { ...typography.caption, color: colors.textMuted },
})
