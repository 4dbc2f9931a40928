import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, type TextInput, View } from 'react-native'
import { ComposerField } from '@/features/chat/composer/ComposerBar'
import { cursorToEnd } from '@/platform/screen/cursorToEnd'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useCommentPage } from './CommentPage'
import { changeDraft, MAX_LENGTH, saveEdit, useCommentDraft } from './commentDrafts'

/** In place of the own comment that is being changed. */
export function CommentEditor() {
  const { postId, words, ink, fail } = useCommentPage()
  const edited = useCommentDraft(postId, (draft) => draft.edited)
  const isSending = useCommentDraft(postId, (draft) => draft.isSending)
  const field = useRef<TextInput>(null)
  useEffect(() => cursorToEnd(field.current), [])
  if (!edited) return null

  const write = (text: string) => changeDraft(postId, { edited: { ...edited, text } })
  const cancel = () => changeDraft(postId, { edited: null })
  const save = () => saveEdit(postId).catch((error) => fail(error, words.editFailed))
  const isResting = isSending || !edited.text.trim()

  return (
    <View style={styles.editor}>
      <View style={styles.line}>
        <ComposerField
          inputRef={field}
          value={edited.text}
          placeholder={words.placeholder}
          maxLength={MAX_LENGTH}
          maxHeight={160}
          autoFocus
          ink={ink}
          onChangeText={write}
          onSend={save}
        />
      </View>
      <View style={styles.buttons}>
        <Pressable role="button" onPress={cancel} style={styles.button}>
          <Text style={[styles.label, { color: ink.textSecondary }]}>{words.cancel}</Text>
        </Pressable>
        <Pressable
          role="button"
          aria-busy={isSending}
          disabled={isResting}
          onPress={save}
          style={[styles.button, { backgroundColor: isResting ? ink.border : ink.success }]}
        >
          <Text style={[styles.label, { color: isResting ? ink.textSecondary : colors.white }]}>
            {isSending ? words.saving : words.save}
          </Text>
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  editor: { gap: spacing.sm, paddingVertical: spacing.sm },
  line: { flexDirection: 'row' },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: spacing.sm },
  button: { minHeight: 40, justifyContent: 'center', paddingHorizontal: spacing.lg, borderRadius: radius.full },
  label: { ...typography.body, fontWeight: typography.weight.bold },
})
