import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { draftText } from '@/core/keptForSession'
import { useStoreValue } from '@/core/valueStore'
import { FormField } from '@/ui/forms/FormField'
import { useRowRests } from '@/ui/lists/RowPlace'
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
  queueKey: string
  isOdd: boolean
  /** Its box for a reason is open. */
  isAsking: boolean
  onAsk: (isOpen: boolean) => void
  children: ReactNode
}

/** One thing that waits: what it is, and what can be decided about it. */
export function QueueCard<Row>(props: QueueCardProps<Row>) {
  const { id, row, decisions, desk, queueKey, isOdd, isAsking, onAsk, children } = props
  // Colleagues decide as well.
  useRowRests()
  // What somebody has typed stays theirs, whatever loads meanwhile and wherever they turn to.
  const draft = draftText(`${queueKey} ${id}`)
  const reason = useStoreValue(draft)
  const reasoned = decisions.find((decision) => decision.reason)
  const isResting = desk.busyId !== null

  const close = () => {
    onAsk(false)
    draft.set('')
  }
  const decide = (decision: Decision<Row>) =>
    desk.decide(id, row, decision, decision.reason ? reason : '', (isDone) => isDone && close())

  return (
    <View style={[styles.card, isOdd && styles.odd]}>
      {children}
      {isAsking && reasoned ? (
        <>
          <FormField
            kind="lines"
            max={LONGEST_REASON}
            placeholder={reasoned.reason}
            value={reason}
            onChange={draft.set}
          />
          <View style={styles.buttons}>
            <StaffButton label="Vazgeç" tone="muted" disabled={isResting} onPress={close} />
            <StaffButton
              {...reasoned}
              label={reasoned.yes ?? reasoned.label}
              busy={desk.busyId === id}
              disabled={isResting}
              onPress={() => decide(reasoned)}
            />
          </View>
        </>
      ) : (
        decisions.length > 0 && (
          <View style={styles.buttons}>
            {decisions.map((decision) => (
              <StaffButton
                key={decision.label}
                {...decision}
                busy={desk.busyId === id && !decision.reason}
                // A box to write in may open at any time: nothing is sent by it.
                disabled={decision.isOff || (isResting && !decision.reason)}
                onPress={() => (decision.reason ? onAsk(true) : decide(decision))}
              />
            ))}
          </View>
        )
      )}
    </View>
  )
}

/** In a wide window, a picture would no longer fit into it. */
export const WIDEST_CARD = 480
const BORDER = 1

/** How wide its content is, on a page of its own. */
export const useCardWidth = () =>
  Math.min(useWindowDimensions().width - 2 * spacing.md, WIDEST_CARD) - 2 * (spacing.md + BORDER)

const styles = StyleSheet.create({
  card: {
    gap: spacing.sm,
    padding: spacing.md,
    borderWidth: BORDER,
    borderColor: colors.border,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  odd: { borderColor: colors.errorBorder, backgroundColor: colors.errorFade },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
})
