import type { ReactNode } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon, type IconName } from '../Icon'
import { colors, palette, radius, sentence, spacing, typography } from '../theme'

export type RequestAction = {
  label: string
  /** In place of the label, where names need the room. */
  icon?: IconName
  onPress: () => void
  /** "full" without one. "ghost": outlined. "muted": the lesser one of two. */
  tone?: keyof typeof tones
  disabled?: boolean
}

type RequestRowProps = {
  /** Whom or what it is about: a picture. */
  lead?: ReactNode
  title: string
  /** The title is a sentence, and takes the lines it needs. */
  isText?: boolean
  sub?: ReactNode
  actions: readonly RequestAction[]
  /** A spinner takes the place of the buttons. */
  busy?: boolean
  /** A tap on picture and text. */
  onPress?: () => void
}

/** Something that waits for an answer, and the answers. */
export function RequestRow({ lead, title, isText, sub, actions, busy = false, onPress }: RequestRowProps) {
  const subject = (
    <>
      {lead}
      <View style={styles.lines}>
        <Text numberOfLines={isText ? undefined : 1} style={[styles.title, isText && styles.text]}>
          {title}
        </Text>
        {sub ? (
          <Text numberOfLines={2} style={styles.sub}>
            {sub}
          </Text>
        ) : null}
      </View>
    </>
  )
  return (
    <View style={styles.row}>
      {onPress ? (
        <Pressable
          role="button"
          onPress={onPress}
          style={({ pressed }) => [styles.subject, isText && styles.wide, pressed && styles.pressed]}
        >
          {subject}
        </Pressable>
      ) : (
        <View style={[styles.subject, isText && styles.wide]}>{subject}</View>
      )}
      {busy ? (
        <ActivityIndicator color={colors.accent} style={styles.spinner} />
      ) : (
        <View style={styles.answers}>
          {actions.map((action) => (
            <RowButton key={action.label} {...action} />
          ))}
        </View>
      )}
      <View style={styles.line} />
    </View>
  )
}

/** A small button at the end of a row. */
export function RowButton({ label, icon, onPress, tone = 'full', disabled }: RequestAction) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      hitSlop={TOUCH}
      style={({ pressed }) => [styles.answer, tones[tone], pressed && styles.pressed, disabled && styles.inert]}
    >
      {icon ? (
        <Icon name={icon} size={20} color={words[tone].color} />
      ) : (
        <Text numberOfLines={1} style={[styles.label, words[tone]]}>
          {label}
        </Text>
      )}
    </Pressable>
  )
}

/** The buttons are lower than a finger is wide. */
const TOUCH = { top: 6, bottom: 6 }

const tones = StyleSheet.create({
  full: { backgroundColor: colors.primaryDim },
  ghost: { borderColor: colors.accentBorder },
  muted: { backgroundColor: palette.glass.edge },
  yes: { backgroundColor: colors.success },
  no: { backgroundColor: colors.error },
})
const words = StyleSheet.create({
  full: { color: colors.white },
  ghost: { color: colors.accent },
  muted: { color: colors.white },
  yes: { color: colors.white },
  no: { color: colors.white },
})

const styles = StyleSheet.create({
  row: {
    minHeight: 70,
    flexDirection: 'row',
    // Answers that don't fit beside the text stand below it.
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    backgroundColor: colors.surface,
  },
  // From below the texts, past a picture of 48 points.
  line: { position: 'absolute', left: 72, right: 0, bottom: 0, height: 1, backgroundColor: palette.glass.borderSoft },
  subject: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  // Sentences may break, to keep a short answer beside them.
  wide: { flexBasis: 216 },
  lines: { flexGrow: 1, flexShrink: 1, gap: spacing.s2 },
  title: { ...typography.bodyLg, fontWeight: typography.weight.bold, color: colors.text },
  text: { ...typography.body, ...sentence, color: colors.textSecondary },
  sub: { ...typography.sm, color: colors.textMuted },
  answers: { maxWidth: '100%', flexDirection: 'row', gap: spacing.sm, marginLeft: 'auto' },
  spinner: { paddingHorizontal: spacing.lg },
  answer: {
    flexShrink: 1,
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: spacing.md,
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: colors.transparent,
  },
  label: { ...typography.sm, fontWeight: typography.weight.bold, textAlign: 'center' },
  pressed: { opacity: 0.7 },
  inert: { opacity: 0.45 },
})
