import type { Post } from '@protocol/feed'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { saidAgo } from '@/core/times'
import { useText } from '@/i18n/useText'
import type { IconName } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { SmallButton } from '../SmallButton'

type PostActionsProps = {
  post: Post
  /** Gets what they wish: true for a heart. */
  onLike: (isLiked: boolean) => unknown
  onComments: () => void
  shareIcon: IconName
  share: { run: () => unknown; busy: boolean }
  /** What only the author can do. */
  children?: ReactNode
}

/** The row below a post: its heart, comments and shares, and how old it is. */
export function PostActions({ post, onLike, onComments, shareIcon, share, children }: PostActionsProps) {
  const t = useText('screens')
  const { stats, isLikedByCurrentUser: isLiked = false, timeAgo } = post
  return (
    <View style={styles.actions}>
      <PostAction
        icon={isLiked ? 'heart' : 'heart-outline'}
        color={isLiked ? colors.error : undefined}
        label={t('userProfile.like')}
        isOn={isLiked}
        count={stats?.likesCount ?? 0}
        onPress={() => onLike(!isLiked)}
      />
      <PostAction
        icon="chatbubble-outline"
        label={t('comments.title')}
        count={stats?.commentsCount ?? 0}
        onPress={onComments}
      />
      <PostAction
        icon={shareIcon}
        label={t('common:buttons.share')}
        count={stats?.sharesCount ?? 0}
        busy={share.busy}
        onPress={share.run}
      />
      {children}
      <Text style={styles.age}>{saidAgo(timeAgo, t)}</Text>
    </View>
  )
}

type PostActionProps = {
  icon: IconName
  label: string
  color?: string
  count?: number
  isOn?: boolean
  busy?: boolean
  onPress: () => unknown
}

export function PostAction({ label, color, count, ...button }: PostActionProps) {
  const words = count === undefined ? '' : formatNumber(count)
  return (
    <SmallButton
      {...button}
      label={words ? `${label}: ${words}` : label}
      size={20}
      color={color ?? colors.textSecondary}
      text={words ? { words, color: color ?? colors.textSecondary } : undefined}
    />
  )
}

const styles = StyleSheet.create({
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: spacing.xs,
    // The heart stands below the first letter.
    marginLeft: -spacing.s6,
  },
  age: { ...typography.sm, marginLeft: 'auto', color: colors.textMuted },
})
