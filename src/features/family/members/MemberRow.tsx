import type { FamilyMember } from '@protocol/family'
import { StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { UserRow } from '@/features/people/UserRow'
import { IconButton } from '@/ui/IconButton'
import { colors, spacing, typography } from '@/ui/theme'
import { FamilyRoleLabel } from '../FamilyRoleLabel'
import { familyPerson } from '../familyPerson'
import { useFamilyPage } from '../page/familyPage'

type MemberRowProps = {
  member: FamilyMember
  /** Opens what the viewer can do about them; without it there is nothing. */
  onMenu?: (member: FamilyMember) => void
}

export function MemberRow({ member, onMenu }: MemberRowProps) {
  const { isBusy } = useFamilyPage()
  const { user, role } = member
  const person = familyPerson(user)
  return (
    <UserRow
      person={person}
      line2={!!user?.playerId && <Text style={styles.id}>ID: {user.playerId}</Text>}
      right={
        <View style={[styles.right, onMenu && styles.withMenu]}>
          <FamilyRoleLabel role={role} />
          {onMenu && (
            <IconButton
              isPlain
              icon="ellipsis-vertical"
              label={`${person.name} …`}
              color={colors.textSecondary}
              // What is chosen meanwhile would be lost without a word.
              disabled={isBusy}
              onPress={() => onMenu(member)}
            />
          )}
        </View>
      }
      onPress={person.id ? () => go('UserProfile', { userId: person.id }) : undefined}
    />
  )
}

const styles = StyleSheet.create({
  id: { ...typography.sm, color: colors.textMuted },
  right: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  // The dots stand at the page's edge, not the room around them.
  withMenu: { marginRight: -spacing.md },
})
