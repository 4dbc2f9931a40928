import type { Post } from '@protocol/feed'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { i18n } from '@/i18n/i18n'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import type { AskingSheet } from '@/ui/sheets/askOnSheet'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { askForPostAnew, changePost } from '../knownPosts'
import { updatePost } from '../postsApi'
import { failPost } from './postDeeds'

const MAX_LENGTH = 5000

export type EditWords = Record<'title' | 'placeholder' | 'cancel' | 'save' | 'done' | 'failed', string>

/** Where the words of a post are changed. Who may see it stays. */
export const PostEditor: AskingSheet<{ post: Post; words: EditWords }, true> = ({ question, answer, ...sheet }) => {
  const { post, words } = question
  const [text, setText] = useState(post.content ?? '')
  const { run, busy } = useSaving(post, words, () => answer(true))
  const close = () => answer(null)

  return (
    <Sheet
      {...sheet}
      onClose={close}
      kind="card"
      title={words.title}
      busy={busy}
      backdropCloses={false}
      footer={
        <View style={styles.buttons}>
          <View style={styles.button}>
            <Button kind="outline" label={words.cancel} disabled={busy} onPress={close} />
          </View>
          <View style={styles.button}>
            <Button label={words.save} busy={busy} disabled={!text.trim()} onPress={() => run(text)} />
          </View>
        </View>
      }
    >
      <FormField
        kind="lines"
        value={text}
        max={MAX_LENGTH}
        onChange={setText}
        placeholder={words.placeholder}
        autoFocus
        disabled={busy}
      />
    </Sheet>
  )
}

function useSaving({ _id, content, privacy = 'public' }: Post, words: EditWords, close: () => void) {
  const show = (text: string | undefined) => changePost(_id, (post) => ({ ...post, content: text }))
  return useAction<string>({
    apply(text) {
      show(text)
      return () => {
        show(content)
        askForPostAnew(_id)
      }
    },
    send: (text) => updatePost(_id, text, privacy),
    done() {
      close()
      void dialog.tell({ title: i18n.t('status.success'), message: words.done, tone: 'success' })
    },
    failed: (error) => failPost(error, words.failed),
  })
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.md },
  button: { flex: 1 },
})
