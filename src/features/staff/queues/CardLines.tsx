import { type ReactNode, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors, spacing, typography } from '@/ui/theme'
import { whenTR } from '../staffText'

type CardLinesProps = {
  /** A small one, beside the words. */
  picture?: ReactNode
  /** Who, and what they want. */
  title: ReactNode
  /** Of what kind it is, at the right. */
  mark?: ReactNode
  /** Since when it waits. */
  time?: string
  /** Why. */
  text?: string
}

/** What a card says of something that is judged at a glance. */
export function CardLines({ picture, title, mark, time, text }: CardLinesProps) {
  const [isWhole, setWhole] = useState(false)
  return (
    <View style={styles.row}>
      {picture}
      <View style={styles.lines}>
        <View style={styles.row}>
          {/* Room for two of the longest names. */}
          <Text numberOfLines={4} style={styles.title}>
            {title}
          </Text>
          <View style={styles.marks}>
            {mark}
            <Text style={styles.time}>{whenTR(time)}</Text>
          </View>
        </View>
        {text ? (
          // Nobody can decide about what they can't read: a press shows the rest.
          <Text numberOfLines={isWhole ? undefined : 2} onPress={() => setWhole(!isWhole)} style={styles.text}>
            {text}
          </Text>
        ) : null}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  lines: { flex: 1, gap: spacing.xs },
  // Arabic names begin there too. Without a least width, long ones push away what stands beside them.
  title: {
    ...typography.body,
    flex: 1,
    minWidth: 0,
    fontWeight: typography.weight.semibold,
    color: colors.text,
  },
  marks: { height: 20, flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  time: { ...typography.sm, color: colors.textSecondary },
  text: { ...typography.bodySm, color: colors.textSecondary },
})
