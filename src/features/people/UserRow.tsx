import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { colors, spacing, typography } from '@/ui/theme'
import { AvatarWithFrame } from './AvatarWithFrame'
import { ColoredUsername } from './ColoredUsername'
import { frameScaleFromUrl } from './frameScaleFromUrl'
import { meet } from './metPerson'
import { PersonBadges } from './PersonBadges'
import type { Person } from './toPerson'

export type UserRowProps = {
  person: Person
  size?: number
  /** A thin line around the picture, in this colour. */
  border?: string
  /** Whether picture and name may move. */
  animated?: boolean
  /** Below the name, in place of the badges. */
  line2?: ReactNode
  /** Before the picture: a rank, a mark. */
  lead?: ReactNode
  /** On the lower corner of the picture. */
  mark?: ReactNode
  /** After the name. */
  tag?: ReactNode
  right?: ReactNode
  onPress?: () => void
}

/** One person in a list. */
export function UserRow(props: UserRowProps) {
  const { person, size = 48, border, animated, line2, lead, mark, tag, right, onPress } = props
  const open =
    onPress &&
    (() => {
      meet(person)
      onPress()
    })
  const content = (
    <>
      {lead}
      <View style={roomFor(person.frame, size)}>
        <AvatarWithFrame
          profilePicture={person.avatar}
          name={person.name}
          equippedFrameUrl={person.frame}
          isOnline={person.online}
          size={size}
          showBorder={border !== undefined}
          borderColor={border}
          borderWidth={1.5}
          animated={animated}
          frameOverflow
        />
        {mark && <View style={styles.mark}>{mark}</View>}
      </View>
      <View style={styles.lines}>
        <View style={styles.line}>
          <ColoredUsername
            username={person.name}
            vipLevel={person.vip}
            nickEffect={person.nameEffect}
            numberOfLines={1}
            animated={animated}
            style={styles.name}
          />
          {tag}
        </View>
        {line2 ?? <PersonBadges hasRoles person={person} />}
      </View>
    </>
  )

  // Not a disabled button: the buttons on the right would count as disabled, too.
  if (!onPress) {
    return (
      <View style={styles.row}>
        <View style={styles.person}>{content}</View>
        {right}
      </View>
    )
  }
  return (
    // The whole row can be tapped. Screen readers and keyboards meet the person, then the buttons on the right.
    <Pressable accessible={false} tabIndex={-1} onPress={open} style={styles.row}>
      <Pressable onPress={open} role="button" style={({ pressed }) => [styles.person, pressed && styles.pressed]}>
        {content}
      </Pressable>
      {right}
    </Pressable>
  )
}

/** For what sticks out of the picture. Most frames need no more than the distances of the row. */
export function roomFor(frame: string | null | undefined, size: number) {
  const edge = frame ? (size * (frameScaleFromUrl(frame) - 1)) / 2 : 0
  return {
    marginVertical: Math.max(0, edge - spacing.s10),
    marginLeft: Math.max(0, edge - spacing.lg),
    marginRight: Math.max(size / 8, edge - spacing.md),
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
  },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  pressed: { opacity: 0.7 },
  lines: { flex: 1, alignItems: 'flex-start', gap: spacing.xs },
  mark: { position: 'absolute', right: -4, bottom: -4 },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { flexShrink: 1, ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
})
