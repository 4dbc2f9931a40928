import type { Answer } from '@protocol/agencies'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { spacing } from '@/ui/theme'

type AnswerButtonsProps = {
  /** What is being sent. */
  busy: Answer | undefined
  onAnswer: (answer: Answer) => void
}

/** A no and a yes, side by side and wide enough for a thumb. */
export function AnswerButtons({ busy, onAnswer }: AnswerButtonsProps) {
  const t = useText('screens')
  return (
    <View style={styles.row}>
      <View style={styles.button}>
        <Button
          kind="dangerOutline"
          label={t('agencyContract.reject')}
          busy={busy === 'reject'}
          disabled={busy !== undefined}
          onPress={() => onAnswer('reject')}
        />
      </View>
      <View style={styles.button}>
        <Button
          label={t('agencyContract.accept')}
          busy={busy === 'accept'}
          disabled={busy !== undefined}
          onPress={() => onAnswer('accept')}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: spacing.sm }, button: { flex: 1 } })
