import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors, spacing, typography } from '@/ui/theme'
import { PersonBadges } from '../PersonBadges'
import type { Person } from '../toPerson'
import { UserRow } from '../UserRow'

export type ListedRowProps = {
  person: Person
  /** Marks their picture. */
  isOnline?: boolean
  /** Below the badges. */
  status?: ReactNode
  bio?: string
  size?: number
  /** Whether the name has the effect they bought. */
  hasEffect?: boolean
  right?: ReactNode
  onPress?: () => void
}

/** For lists of these rows: fewer beyond the edges keep long ones smooth. */
export const drawing = { windowSize: 7 }

/** A person in a long list: no frame, and no name that moves. */
export function ListedRow({
  person,
  isOnline = false,
  status,
  bio,
  size = 50,
  hasEffect = false,
  right,
  onPress,
}: ListedRowProps) {
  return (
    <UserRow
      person={{ ...person, online: isOnline, frame: null, nameEffect: hasEffect ? person.nameEffect : null }}
      size={size}
      right={right}
      onPress={onPress}
      line2={
        <View style={styles.lines}>
          <PersonBadges person={person} />
          {status}
          {bio ? (
            <Text numberOfLines={1} style={styles.bio}>
              {bio}
            </Text>
          ) : null}
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({
  lines: { maxWidth: '100%', gap: spacing.xs },
  bio: { ...typography.sm, color: colors.textSecondary },
})
