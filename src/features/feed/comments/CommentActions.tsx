import { StyleSheet, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { spacing } from '@/ui/theme'
import type { ShownComment } from '../commentList'
import { SmallButton } from '../SmallButton'
import { useCommentPage } from './CommentPage'
import { changeDraft } from './commentDrafts'
import { toggleCommentLike } from './knownComments'

type CommentActionsProps = { comment: ShownComment; isReply: boolean }

/** Below a comment: its heart, and the answer to it. Replies get none. */
export function CommentActions({ comment, isReply }: CommentActionsProps) {
  const t = useText('screens')
  const { postId, words, ink, fail, focusField } = useCommentPage()
  const { _id, stats, isLikedByCurrentUser: isLiked = false } = comment
  const size = isReply ? 14 : 16
  const count = formatNumber(stats.likesCount)

  async function like() {
    const error = await toggleCommentLike(_id, !isLiked)
    if (error) fail(error, words.likeFailed)
  }
  function reply() {
    changeDraft(postId, { replyTo: comment, edited: null })
    focusField()
  }

  return (
    <View style={styles.actions}>
      <SmallButton
        icon={isLiked ? 'heart' : 'heart-outline'}
        label={`${t('userProfile.like')}: ${count}`}
        size={size}
        color={isLiked ? ink.error : ink.textSecondary}
        text={{ words: count, color: ink.textSecondary }}
        isOn={isLiked}
        onPress={like}
      />
      {!isReply && (
        <SmallButton
          icon="chatbubble-outline"
          label={words.reply}
          size={size}
          color={ink.textSecondary}
          text={{ words: words.reply, color: ink.textSecondary }}
          onPress={reply}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // The heart stands below the first letter.
  actions: { flexDirection: 'row', gap: spacing.xs, marginLeft: -spacing.s6, marginVertical: -spacing.xs },
})
