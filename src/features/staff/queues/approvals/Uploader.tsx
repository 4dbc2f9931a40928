import type { Uploader as UploaderRecord } from '@protocol/staffQueues'
import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { colors, spacing, typography } from '@/ui/theme'
import { nameOf, whenTR } from '../../staffText'
import { uploaderText } from './uploaderText'

type UploaderProps = { user: UploaderRecord | null | undefined; time?: string }

/** Who has sent it, and when. */
export function Uploader({ user, time }: UploaderProps) {
  const name = nameOf(user)
  return (
    <View style={styles.row}>
      {user && <Avatar uri={user.profilePicture} name={name} size={40} />}
      <View style={styles.words}>
        <View style={styles.row}>
          <ColoredUsername username={name} vipLevel={user?.vipLevel} numberOfLines={1} style={styles.name} />
          <Text style={styles.facts}>{whenTR(time)}</Text>
        </View>
        {user && <Text style={styles.facts}>{uploaderText(user)}</Text>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  words: { flex: 1 },
  // Also names that are written from the right begin at the picture.
  name: {
    ...typography.bodyLg,
    flex: 1,
    fontWeight: typography.weight.semibold,
    color: colors.text,
  },
  facts: { ...typography.sm, color: colors.textSecondary },
})
