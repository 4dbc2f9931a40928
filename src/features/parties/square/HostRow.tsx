import type { Party } from '@protocol/parties'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { Avatar } from '@/features/people/Avatar'
import { NameNow } from '@/features/people/hiddenNames'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'

/** Whose party it is. Leads to their page, unless they hide. */
export function HostRow({ owner }: { owner: Party['owner'] }) {
  const t = useText('liveRoom')
  const { id, name, avatar, hidden } = toPerson(owner)
  const isOpen = id !== '' && !hidden
  return (
    <Pressable
      role={isOpen ? 'button' : undefined}
      disabled={!isOpen}
      onPress={() => go('UserProfile', { userId: id })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Avatar uri={avatar} name={name} size={48} />
      <View style={styles.lines}>
        <Text style={styles.small}>{t('partySquare.host')}</Text>
        <Text numberOfLines={1} style={styles.name}>
          <NameNow name={name} />
        </Text>
        {isOpen && owner?.playerId ? <Text style={styles.small}>ID {owner.playerId}</Text> : null}
      </View>
      {isOpen && <Icon name="chevron-forward" size={20} color={colors.textMuted} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  pressed: { opacity: 0.7 },
  lines: { flex: 1 },
  small: { ...typography.sm, color: colors.textSecondary },
  name: { ...typography.bodyLg, alignSelf: 'flex-start', fontWeight: typography.weight.semibold, color: colors.text },
})
