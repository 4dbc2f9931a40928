import type { FamilyContributionRow } from '@protocol/family'
import { StyleSheet, Text } from 'react-native'
import { go } from '@/core/pages/navigation'
import { numberOf } from '@/core/records'
import { UserRow } from '@/features/people/UserRow'
import { colors, typography } from '@/ui/theme'
import { FamilyRoleLabel } from '../FamilyRoleLabel'
import { FAMILY_GOLD } from '../familyArt'
import { familyPerson } from '../familyPerson'
import { Heat } from '../Heat'

/** A member's place in the family's ranking. */
export function ContributionRow({ row: { user, role, rank, contribution } }: { row: FamilyContributionRow }) {
  const person = familyPerson(user)
  const isTop = numberOf(rank) >= 1 && numberOf(rank) <= 3
  return (
    <UserRow
      person={person}
      lead={<Text style={[styles.rank, isTop && styles.top]}>{rank}</Text>}
      line2={<FamilyRoleLabel role={role} />}
      right={<Heat value={contribution} />}
      onPress={person.id ? () => go('UserProfile', { userId: person.id }) : undefined}
    />
  )
}

const styles = StyleSheet.create({
  rank: { ...typography.h3, minWidth: 28, textAlign: 'center', color: colors.textMuted },
  top: { color: FAMILY_GOLD },
})
