import type { Post } from '@protocol/posts'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/FormField'
import { Sheet } from '@/ui/Sheet'
import { spacing } from '@/ui/theme'
import { useEditPost } from './usePostActions'

/** English in every language. */
const TEXTS = { title: 'Edit Post', placeholder: 'Edit your post content...', cancel: 'Cancel', save: 'Save' }

type PostEditorProps = { visible: boolean; post: Post; onClose: () => void }

/** Where the words of a post are changed. */
export function PostEditor({ visible, post, onClose }: PostEditorProps) {
  const [text, setText] = useState(post.content ?? '')
  const { run, busy } = useEditPost(post, onClose)

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      kind="bottom"
      title={TEXTS.title}
      busy={busy}
      backdropCloses={false}
      footer={
        <View style={styles.buttons}>
          <View style={styles.button}>
            <Button kind="outline" label={TEXTS.cancel} disabled={busy} onPress={onClose} />
          </View>
          <View style={styles.button}>
            <Button label={TEXTS.save} busy={busy} disabled={!text.trim()} onPress={() => run(text)} />
          </View>
        </View>
      }
    >
      <FormField
        kind="lines"
        value={text}
        onChange={setText}
        placeholder={TEXTS.placeholder}
        autoFocus
        disabled={busy}
      />
    </Sheet>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.md },
  button: { flex: 1 },
})
