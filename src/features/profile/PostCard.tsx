import type { Post } from '@protocol/posts'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { PostMedia } from '@/features/feed/PostMedia'
import { toggleLike } from '@/features/feed/toggleLike'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { PendingApprovalBadge } from '@/ui/PendingApprovalBadge'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { PostEditor } from './PostEditor'
import { profileSlots } from './profileSlots'
import { useShownProfile } from './ShownProfile'
import { useDeletePost, useSharePost } from './usePostActions'

type PostCardProps = {
  post: Post
  authorId: string
  isOwn: boolean
  /** A link has led to it. */
  isMarked: boolean
}

/** A post on its author's page. */
export function PostCard({ post, authorId, isOwn, isMarked }: PostCardProps) {
  const { content, hashtags = [], approvalStatus } = post
  return (
    <View role="article" style={[styles.card, isMarked && styles.marked]}>
      {approvalStatus === 'pending' && <PendingApprovalBadge />}
      {content ? <Text style={styles.content}>{content}</Text> : null}
      <PostMedia post={post} />
      <Actions post={post} authorId={authorId} isOwn={isOwn} />
      {hashtags.length > 0 && <Text style={styles.tags}>{hashtags.map((tag) => `#${tag}`).join('  ')}</Text>}
    </View>
  )
}

function Actions({ post, authorId, isOwn }: Omit<PostCardProps, 'isMarked'>) {
  const t = useText('screens')
  const { open } = useShownProfile()
  const share = useSharePost(post)
  const { _id: postId, stats, isLikedByCurrentUser: isLiked = false, timeAgo } = post

  return (
    <View style={styles.actions}>
      <Action
        icon={isLiked ? 'heart' : 'heart-outline'}
        color={isLiked ? colors.error : undefined}
        label={t('userProfile.like')}
        isOn={isLiked}
        count={stats?.likesCount ?? 0}
        onPress={() => toggleLike(postId, !isLiked)}
      />
      <Action
        icon="chatbubble-outline"
        label={t('comments.title')}
        count={stats?.commentsCount ?? 0}
        onPress={profileSlots.hasSheet('comments') ? () => open('comments', { postId }) : undefined}
      />
      <Action
        icon="share-outline"
        label={t('common:buttons.share')}
        count={stats?.sharesCount ?? 0}
        busy={share.busy}
        onPress={share.run}
      />
      {isOwn && <OwnActions post={post} authorId={authorId} />}
      <Text style={styles.age}>{timeAgo}</Text>
    </View>
  )
}

function OwnActions({ post, authorId }: { post: Post; authorId: string }) {
  const t = useText('common')
  const [editor, setEditor] = useState({ visible: false, times: 0 })
  const remove = useDeletePost(post, authorId)
  return (
    <>
      <Action
        icon="pencil-outline"
        label={t('buttons.edit')}
        onPress={() => setEditor(({ times }) => ({ visible: true, times: times + 1 }))}
      />
      <Action
        icon="trash-outline"
        color={colors.error}
        label={t('buttons.delete')}
        busy={remove.busy}
        onPress={remove.run}
      />
      {/* Each time it begins with the words as they are. */}
      {editor.times > 0 && (
        <PostEditor
          key={editor.times}
          visible={editor.visible}
          post={post}
          onClose={() => setEditor((latest) => ({ ...latest, visible: false }))}
        />
      )}
    </>
  )
}

type ActionProps = {
  icon: IconName
  label: string
  color?: string
  count?: number
  isOn?: boolean
  busy?: boolean
  /** Without it, it only tells how many. */
  onPress?: () => unknown
}

function Action({ icon, label, color = colors.textSecondary, count, isOn, busy, onPress }: ActionProps) {
  const inside = (
    <>
      <Icon name={icon} size={20} color={color} />
      {count !== undefined && <Text style={styles.count}>{formatNumber(count)}</Text>}
    </>
  )
  const name = count === undefined ? label : `${label}: ${count}`
  if (!onPress) {
    return (
      <View role="img" aria-label={name} style={styles.action}>
        {inside}
      </View>
    )
  }
  return (
    <Pressable
      role="button"
      aria-label={name}
      aria-pressed={isOn}
      aria-busy={busy}
      disabled={busy}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.action, (pressed || busy) && styles.faint]}
    >
      {inside}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: spacing.sm,
    marginHorizontal: spacing.lg,
    marginBottom: spacing.md,
    padding: spacing.md,
    paddingBottom: spacing.s6,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: colors.borderLight,
    backgroundColor: colors.surface,
  },
  marked: {
    borderColor: colors.primary,
    backgroundColor: colors.primaryFade,
    shadowColor: colors.primary,
    shadowOffset: { width: 0, height: 0 },
    shadowOpacity: 0.6,
    shadowRadius: 12,
    elevation: 8,
  },
  content: { ...typography.bodyLg, color: colors.text },
  actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', marginHorizontal: -spacing.s6 },
  action: {
    minWidth: 40,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.full,
  },
  faint: { opacity: 0.5, backgroundColor: palette.glass.base },
  count: { ...typography.bodySm, color: colors.textSecondary },
  age: { ...typography.sm, marginLeft: 'auto', paddingHorizontal: spacing.s6, color: colors.textMuted },
  tags: { ...typography.bodySm, paddingBottom: spacing.s6, color: colors.primary },
})
