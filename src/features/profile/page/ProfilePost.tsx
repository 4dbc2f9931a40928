import type { Post } from '@protocol/feed'
import { StyleSheet, Text } from 'react-native'
import { Audience } from '@/features/feed/Audience'
import { PostAction, PostActions } from '@/features/feed/card/PostActions'
import { PostBox } from '@/features/feed/card/PostBox'
import { PostText } from '@/features/feed/card/PostText'
import { useEditPost } from '@/features/feed/card/useEditPost'
import { PostMedia } from '@/features/feed/PostMedia'
import { toggleLike } from '@/features/feed/toggleLike'
import { useShownProfile } from '@/features/people/ShownProfile'
import { useText } from '@/i18n/useText'
import { PendingApprovalBadge } from '@/ui/PendingApprovalBadge'
import { colors, spacing, typography } from '@/ui/theme'
import { useDeletePost, useSharePost } from './usePostActions'

type ProfilePostProps = {
  post: Post
  authorId: string
  isOwn: boolean
  /** A link has led to it. */
  isMarked: boolean
}

/** A post on its author's page. */
export function ProfilePost({ post, authorId, isOwn, isMarked }: ProfilePostProps) {
  const { open } = useShownProfile()
  const share = useSharePost(post)
  const { _id: postId, content, hashtags = [], approvalStatus } = post
  return (
    <PostBox isMarked={isMarked}>
      {isOwn && <Audience privacy={post.privacy} />}
      {approvalStatus === 'pending' && <PendingApprovalBadge />}
      {content ? <PostText content={content} /> : null}
      <PostMedia post={post} />
      <PostActions
        post={post}
        onLike={(isLiked) => toggleLike(postId, isLiked)}
        onComments={() => open('comments', { postId })}
        shareIcon="share-outline"
        share={share}
      >
        {isOwn && <OwnActions post={post} authorId={authorId} />}
      </PostActions>
      {hashtags.length > 0 && <Text style={styles.tags}>{hashtags.map((tag) => `#${tag}`).join('  ')}</Text>}
    </PostBox>
  )
}

function OwnActions({ post, authorId }: { post: Post; authorId: string }) {
  const t = useText('common')
  const remove = useDeletePost(post, authorId)
  const edit = useEditPost(post, {
    title: t('screens:feed.editPost'),
    placeholder: t('screens:feed.editPlaceholder'),
    cancel: t('buttons.cancel'),
    save: t('buttons.save'),
    done: t('screens:userProfile.postUpdatedSuccess'),
    failed: t('alerts.failedUpdatePost'),
  })
  return (
    <>
      <PostAction icon="pencil-outline" label={t('buttons.edit')} onPress={edit.run} />
      <PostAction
        icon="trash-outline"
        color={colors.error}
        label={t('buttons.delete')}
        busy={remove.busy}
        onPress={remove.run}
      />
    </>
  )
}

const styles = StyleSheet.create({
  tags: { ...typography.bodySm, paddingBottom: spacing.s6, color: colors.primary },
})
