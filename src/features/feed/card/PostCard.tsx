import type { Post } from '@protocol/feed'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { toPerson } from '@/features/people/toPerson'
import { useText } from '@/i18n/useText'
import { PendingApprovalBadge } from '@/ui/PendingApprovalBadge'
import { colors, spacing, typography } from '@/ui/theme'
import { Audience } from '../Audience'
import { PostMedia } from '../PostMedia'
import { PostActions } from './PostActions'
import { PostAuthor } from './PostAuthor'
import { PostBox } from './PostBox'
import { PostMenu, useMenu } from './PostMenu'
import { openTag, PostText } from './PostText'
import { likeInFeed, useShareInFeed } from './postDeeds'
import { otherTags } from './postWords'

type PostCardProps = { post: Post; onComments: (postId: string) => void }

/** A post among those of others. Without an author it isn't shown. */
export function PostCard({ post, onComments }: PostCardProps) {
  const t = useText('screens')
  const author = toPerson(post.author, { byName: true, name: t('feed.unknownUser') })
  const isOwn = useSessionUser((user) => user?._id === author.id)
  const share = useShareInFeed(post, author.name)
  const menu = useMenu()
  if (!author.id) return null

  const { _id, content, hashtags, approvalStatus } = post
  const words = content ?? ''
  const tags = (hashtags ?? []).filter((tag: unknown): tag is string => typeof tag === 'string' && tag !== '')
  return (
    <PostBox>
      <PostAuthor post={post} author={author} isOwn={isOwn} openMenu={menu.open} />
      {isOwn && <Audience privacy={post.privacy} />}
      {approvalStatus === 'pending' && <PendingApprovalBadge />}
      <PostMedia post={post} isInFeed />
      {words.trim() !== '' && <PostText content={words} tags={tags} />}
      <Hashtags names={otherTags(words, tags)} />
      <View style={styles.line} />
      <PostActions
        post={post}
        onLike={(isLiked) => likeInFeed(_id, isLiked)}
        onComments={() => onComments(_id)}
        shareIcon="arrow-redo-outline"
        share={share}
      />
      {menu.isOpen && <PostMenu postId={_id} close={menu.close} />}
    </PostBox>
  )
}

function Hashtags({ names }: { names: readonly string[] }) {
  if (names.length === 0) return null
  return (
    <View style={styles.tags}>
      {names.map((tag, i) => (
        <Pressable
          key={`${i} ${tag}`}
          role="link"
          hitSlop={spacing.xs}
          onPress={() => openTag(tag)}
          style={({ pressed }) => [styles.tag, pressed && styles.pressed]}
        >
          <Text style={styles.tagName}>#{tag}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.md },
  tag: { minHeight: 32, maxWidth: '100%', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  tagName: { ...typography.body, color: colors.primary },
  line: { height: 1, backgroundColor: colors.border },
})
