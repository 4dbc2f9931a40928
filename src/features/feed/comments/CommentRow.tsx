import { StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { sideOf } from '@/ui/text/sideOf'
import { colors, MOST_LINES, paragraph, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import type { ShownComment } from '../commentList'
import { deleteComment } from '../commentsApi'
import { CommentActions } from './CommentActions'
import { CommentEditor } from './CommentEditor'
import { CommentHeader } from './CommentHeader'
import { useCommentPage } from './CommentPage'
import { removeComment, useCommentDraft } from './commentDrafts'
import { askForCommentsAnew } from './knownComments'

type CommentRowProps = { comment: ShownComment; isReply?: boolean }

/** A comment with its replies, or one of these. */
export function CommentRow({ comment, isReply = false }: CommentRowProps) {
  const { postId, words, ink } = useCommentPage()
  const { _id, author, content, replies } = comment
  const isEdited = useCommentDraft(postId, ({ edited }) => edited?.id === _id)
  const remove = useRemoveComment(_id)
  const text = remove.busy ? words.deleting : content

  return (
    <View role="article" style={styles.row}>
      <View style={remove.busy && styles.faint}>
        <Avatar uri={author.profilePicture} name={author.username} size={36} />
      </View>
      <View style={styles.body}>
        <CommentHeader comment={comment} isReply={isReply} isEdited={isEdited} remove={remove} />
        {isEdited && !remove.busy ? (
          <CommentEditor />
        ) : (
          <Text
            numberOfLines={MOST_LINES}
            style={[styles.text, sideOf(text), { color: ink.text }, remove.busy && styles.faint]}
          >
            {text}
          </Text>
        )}
        {!isEdited && !remove.busy && <CommentActions comment={comment} isReply={isReply} />}
        {replies.length > 0 && (
          <View style={[styles.replies, { borderColor: ink.border }]}>
            {replies.map((reply) => (
              <CommentRow key={reply._id} comment={reply} isReply />
            ))}
          </View>
        )}
      </View>
    </View>
  )
}

function useRemoveComment(id: string) {
  const { postId, words, fail } = useCommentPage()
  return useAction({
    ask: {
      title: words.deleteTitle,
      message: words.deleteConfirm,
      icon: 'trash-outline',
      iconColor: colors.error,
      yes: words.delete,
      danger: true,
      no: words.cancel,
    },
    send: () => deleteComment(id),
    done: () => removeComment(postId, id),
    failed(error) {
      askForCommentsAnew()
      fail(error, words.deleteFailed)
    },
  })
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  faint: { opacity: 0.5 },
  body: { flex: 1, minWidth: 0 },
  text: { ...typography.body, ...paragraph },
  replies: { gap: spacing.sm, marginTop: spacing.xs, paddingLeft: spacing.s10, borderLeftWidth: 1 },
})
