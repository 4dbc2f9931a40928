import { StyleSheet, Text } from 'react-native'
import { useNow } from '@/core/useNow'
import { colors, typography } from '@/ui/theme'
import { formatTimeAgo } from './formatTimeAgo'

/** Draws itself again each minute, and nothing around it. */
export function TimeAgo({ time }: { time: string | undefined }) {
  const now = useNow(60_000)
  return <Text style={styles.time}>{formatTimeAgo(time, now)}</Text>
}

const styles = StyleSheet.create({ time: { ...typography.caption, color: colors.textMuted } })
