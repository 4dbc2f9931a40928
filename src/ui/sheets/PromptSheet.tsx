import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '../Button'
import { FormField } from '../forms/FormField'
import { colors, paragraph, spacing, typography } from '../theme'
import { useAction } from '../useAction'
import { failureText } from './failureText'
import type { Prompt, QuestionSheetProps } from './questionStore'
import { Sheet } from './Sheet'

/** Asks for a text and keeps it until it was accepted. */
export function PromptSheet({ prompt, answer, ...sheet }: { prompt: Prompt } & QuestionSheetProps) {
  const t = useText('common')
  const [text, setText] = useState(prompt.value ?? '')
  const [failure, setFailure] = useState<string>()
  const submit = useAction({
    send: async () => prompt.submit(text),
    done: (accepted) => (accepted === false ? setText('') : answer(text)),
    failed: (error) => setFailure(failureText(error, prompt)),
  })
  const isEmpty = text.trim() === ''

  return (
    <Sheet
      {...sheet}
      kind="card"
      title={prompt.title}
      busy={submit.busy}
      onClose={() => answer(null)}
      footer={
        <View style={styles.buttons}>
          <View style={styles.button}>
            <Button
              kind="quiet"
              label={prompt.no ?? t('buttons.cancel')}
              disabled={submit.busy}
              onPress={() => answer(null)}
            />
          </View>
          <View style={styles.button}>
            <Button label={prompt.yes ?? t('buttons.ok')} busy={submit.busy} disabled={isEmpty} onPress={submit.run} />
          </View>
        </View>
      }
    >
      {prompt.message && <Text style={styles.message}>{prompt.message}</Text>}
      <FormField
        kind={prompt.secure ? 'secret' : 'text'}
        autoFocus
        placeholder={prompt.placeholder ?? prompt.title}
        value={text}
        max={prompt.max}
        error={failure}
        onChange={(next) => {
          setText(next)
          setFailure(undefined)
        }}
        onSubmit={() => {
          if (!isEmpty) submit.run()
        }}
      />
    </Sheet>
  )
}

const styles = StyleSheet.create({
  message: { ...typography.body, ...paragraph, marginBottom: spacing.md, color: colors.textSecondary },
  buttons: { flexDirection: 'row', gap: spacing.md },
  button: { flex: 1 },
})
