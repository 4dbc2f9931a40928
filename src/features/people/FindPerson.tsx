import type { FoundPerson } from '@protocol/agencies'
import { StyleSheet, View } from 'react-native'
import { soughtText } from '@/core/plainDigits'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'

type Notice = { title: string; message: string; icon?: IconName }

type FindPersonProps = {
  /** Lies with whoever shows the next step: it is there again on the way back. */
  text: string
  onText: (text: string) => void
  search: (text: string) => Promise<FoundPerson | null>
  texts: {
    label: string
    placeholder: string
    button: string
    /** Nothing was typed. */
    missing: Notice
    nobody: Notice
    failed: { title: string; fallback: string }
  }
  /** Why it can't be this person. */
  refuse?: (person: FoundPerson) => Notice | undefined
  onFound: (person: FoundPerson) => void
}

/** Finds one person by their exact name or ID. What was typed stays, whatever comes of it. */
export function FindPerson({ text, onText, search, texts, refuse, onFound }: FindPersonProps) {
  const { run, busy } = useAction({
    send: (wanted: string) => search(wanted),
    reads: true,
    done: (person) => {
      const problem = person ? refuse?.(person) : { icon: 'person-outline' as const, ...texts.nobody }
      if (problem) dialog.tell(problem)
      else if (person) onFound(person)
    },
    failed: (error) => dialog.fail(error, texts.failed),
  })
  const submit = () => {
    const wanted = soughtText(text.trim())
    if (wanted) run(wanted)
    else dialog.tell({ icon: 'alert-circle-outline', ...texts.missing })
  }
  return (
    <View style={styles.form}>
      <FormField
        kind="username"
        label={texts.label}
        placeholder={texts.placeholder}
        value={text}
        // The answer is about what stands there.
        disabled={busy}
        onChange={onText}
        onSubmit={submit}
      />
      <Button icon="search" label={texts.button} busy={busy} onPress={submit} />
    </View>
  )
}

const styles = StyleSheet.create({ form: { gap: spacing.lg } })
