import type { Answer } from '@protocol/agencies'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { spacing } from '@/ui/theme'

type AnswerButtonsProps = {
  /** The action that sends the answer. Meanwhile both buttons rest. */
  answering: { run: (answer: Answer) => unknown; busy: boolean; arg: Answer | undefined }
  /** What the button for a "no" says. */
  no?: string
  canAccept?: boolean
}

/** A no and a yes, side by side and wide enough for a thumb. */
export function AnswerButtons({ answering: { run, busy, arg }, no, canAccept = true }: AnswerButtonsProps) {
  const t = useText('screens')
  return (
    <View style={styles.row}>
      <View style={styles.button}>
        <Button
          kind="dangerOutline"
          label={no ?? t('agencyContract.reject')}
          busy={busy && arg === 'reject'}
          disabled={busy}
          onPress={() => run('reject')}
        />
      </View>
      <View style={styles.button}>
        <Button
          label={t('agencyContract.accept')}
          busy={busy && arg === 'accept'}
          disabled={busy || !canAccept}
          onPress={() => run('accept')}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: spacing.sm }, button: { flex: 1 } })
