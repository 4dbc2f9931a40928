import type { Post } from '@protocol/feed'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { saidAgo } from '@/core/times'
import { PostMedia } from '@/features/feed/PostMedia'
import { Avatar } from '@/features/people/Avatar'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'

/** A post that a search has found. Its author is one press away. */
export function FoundPost({ post }: { post: Post }) {
  const t = useText('screens')
  const { content, hashtags, stats, timeAgo } = post
  const author = toPerson(post.author, { byName: true })
  return (
    <View role="article" style={styles.post}>
      <Pressable
        role="button"
        aria-label={author.name}
        disabled={!author.id}
        onPress={() => go('UserProfile', { userId: author.id })}
        style={({ pressed }) => [styles.author, pressed && styles.pressed]}
      >
        <Avatar uri={author.avatar} name={author.name} size={32} />
        <Text numberOfLines={1} style={styles.name}>
          {author.name}
        </Text>
        <Text style={styles.note}>{saidAgo(timeAgo, t)}</Text>
      </Pressable>
      {content ? <Text style={styles.content}>{content}</Text> : null}
      <PostMedia post={{ images: post.images?.slice(0, 1) }} />
      {hashtags && hashtags.length > 0 && (
        <Text style={styles.tags}>{hashtags.map((tag) => `#${tag}`).join('  ')}</Text>
      )}
      <Text style={styles.note}>
        {t('search.likes', { count: stats?.likesCount ?? 0 })}
        {'  ·  '}
        {t('search.comments', { count: stats?.commentsCount ?? 0 })}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  post: {
    gap: spacing.sm,
    marginHorizontal: spacing.md,
    marginBottom: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  author: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  pressed: { opacity: 0.7 },
  name: { ...typography.body, flex: 1, fontWeight: '600', color: colors.text },
  content: { ...typography.body, ...paragraph, color: colors.text },
  tags: { ...typography.body, color: colors.primary },
  note: { ...typography.caption, color: colors.textMuted },
})
