import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormField } from '@/ui/FormField'
import { colors, radius, spacing } from '@/ui/theme'
import { StaffButton } from '../StaffButton'
import type { Decision, Desk } from '../useDecisions'

/** Longer ones are cut by the server. */
const LONGEST_REASON = 300

type QueueCardProps<Row> = {
  id: string
  row: Row
  decisions: readonly Decision<Row>[]
  desk: Desk
  reason: string
  /** Its box for a reason is open. */
  isAsking: boolean
  onReason: (text: string) => void
  onAsk: (isOpen: boolean) => void
  children: ReactNode
}

/** One thing that waits: what it is, and what can be decided about it. */
export function QueueCard<Row>(props: QueueCardProps<Row>) {
  const { id, row, decisions, desk, reason, isAsking, onReason, onAsk, children } = props
  const reasoned = decisions.find((decision) => decision.reason)
  const isResting = desk.busyId !== null

  const close = () => {
    onAsk(false)
    onReason('')
  }
  const decide = (decision: Decision<Row>) =>
    desk.decide(id, row, decision, decision.reason ? reason : '', (isDone) => isDone && close())

  return (
    <View style={styles.card}>
      {children}
      {isAsking && reasoned ? (
        <>
          <FormField
            kind="lines"
            max={LONGEST_REASON}
            placeholder={reasoned.reason}
            value={reason}
            onChange={onReason}
          />
          <View style={styles.buttons}>
            <StaffButton label="Vazgeç" tone="muted" disabled={isResting} onPress={close} />
            <StaffButton
              {...reasoned}
              busy={desk.busyId === id}
              disabled={isResting}
              onPress={() => decide(reasoned)}
            />
          </View>
        </>
      ) : (
        <View style={styles.buttons}>
          {decisions.map((decision) => (
            <StaffButton
              key={decision.label}
              {...decision}
              busy={desk.busyId === id && !decision.reason}
              // A box to write in may open at any time: nothing is sent by it.
              disabled={isResting && !decision.reason}
              onPress={() => (decision.reason ? onAsk(true) : decide(decision))}
            />
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.sm,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
})
