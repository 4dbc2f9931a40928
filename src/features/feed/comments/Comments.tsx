import { useRef } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'
import { cursorToEnd } from '@/platform/screen/cursorToEnd'
import { RefreshableScroll } from '@/ui/lists/RefreshableScroll'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { CommentComposer } from './CommentComposer'
import { CommentedPost } from './CommentedPost'
import { CommentPage, useCommentPage } from './CommentPage'
import { CommentRow } from './CommentRow'
import type { CommentLook } from './commentLook'
import type { CommentWords } from './commentWords'
import { useComments } from './useComments'

type CommentsProps = { postId: string; words: CommentWords; look: CommentLook }

/** What people say to a post, and where the next one is written. Another post needs another `key`. */
export function Comments({ postId, words, look }: CommentsProps) {
  const field = useRef<TextInput>(null)
  const focusField = () => {
    field.current?.focus()
    cursorToEnd(field.current)
  }
  return (
    <CommentPage value={{ postId, words, look, focusField }}>
      <View style={styles.page}>
        <CommentList />
        <CommentComposer field={field} />
      </View>
    </CommentPage>
  )
}

function CommentList() {
  const { postId, words, ink, fail } = useCommentPage()
  const { comments, query } = useComments(postId)
  const isEmpty = comments.length === 0

  async function refresh() {
    const { error } = await query.refetch()
    // Without comments the page itself says so.
    if (error && !isEmpty) fail(error, words.loadFailed)
  }

  return (
    <RefreshableScroll onRefresh={refresh} contentStyle={styles.list}>
      <CommentedPost />
      {comments.map((comment) => (
        <CommentRow key={comment._id} comment={comment} />
      ))}
      {isEmpty &&
        (query.isFetching || query.error ? (
          <StateView query={query} failed={words.loadFailed} ink={ink} />
        ) : (
          <StateView icon="chatbubble-outline" title={words.none} text={words.beFirst} ink={ink} />
        ))}
    </RefreshableScroll>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { gap: spacing.md, paddingHorizontal: spacing.md, paddingTop: spacing.sm },
})
