/*
 * Shows a "no" and a "yes" side by side and hands the one pressed to `onAnswer`. It keeps no
 * state: the caller says through `sending` which answer is under way.
 */
import type { Answer } from '@protocol/agencies'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { spacing } from '@/ui/theme'

type Props = {
  /** What the button for a "no" says. */
  no: string
  /** What is on its way: meanwhile both rest. */
  sending?: Answer
  /**
   * False holds back only the "yes", a "no" stays possible. Left out, it counts as true.
   */
  canAccept?: boolean
  onAnswer: (answer: Answer) => void
}

export function AnswerButtons({ no, sending, canAccept = true, onAnswer }: Props) {
  const t = useText('screens')
  // With `sending` at 'accept' the "yes" looks busy and both are disabled, so no second answer can
  // follow the first.
  const isBusy = sending !== undefined
  return (
    <View style={styles.buttons}>
      <View style={styles.button}>
        <Button
          kind="dangerOutline"
          label={no}
          busy={sending === 'reject'}
          disabled={isBusy}
          onPress={() => onAnswer('reject')}
        />
      </View>
      <View style={styles.button}>
        <Button
          label={t('notification.accept')}
          busy={sending === 'accept'}
          disabled={isBusy || !canAccept}
          onPress={() => onAnswer('accept')}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.md, marginTop: spacing.sm },
  button: { flex: 1 },
})
