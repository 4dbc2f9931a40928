import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { colors, spacing, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'

/** A late answer holds up nobody for longer. */
const LONGEST_MS = 5000

/** While somebody sits down or gets up, nothing else can be touched. It ends with the room's news of it, too. */
export function BusyOverlay() {
  const task = useRoom(({ seatTask, mySeat }) => ((seatTask === 'taking') === (mySeat === null) ? seatTask : null))
  return task && <Wait key={task} task={task} />
}

function Wait({ task }: { task: 'taking' | 'leaving' }) {
  const t = useText('liveRoom')
  if (useReady(LONGEST_MS)) return null
  return (
    <View role="status" style={styles.overlay}>
      <ActivityIndicator size="large" color={colors.success} />
      <Text style={styles.words}>{t(task === 'taking' ? 'room.takingSeat' : 'room.leavingSeat')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  overlay: {
    position: 'absolute',
    inset: 0,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.lg,
    backgroundColor: 'rgba(0,0,0,0.7)',
  },
  words: { ...typography.body, color: colors.text },
})
