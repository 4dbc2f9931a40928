import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { toPerson } from '@/features/people/toPerson'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { paragraph, radius, spacing, typography } from '@/ui/theme'
import { knownPost } from '../knownPosts'
import { getUserPosts } from '../postsApi'
import { useCommentPage } from './CommentPage'

const NEWEST = 20

/** What the comments are about, in short. Notifications lead here for own posts, which no list may have yet. */
export function CommentedPost() {
  const { postId, ink } = useCommentPage()
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const { data: post } = useQuery({
    queryKey: ['commentedPost', postId],
    queryFn: async () => knownPost(postId) ?? (await findOwn(viewerId, postId)),
    initialData: () => knownPost(postId),
  })
  if (!post) return null
  const picture = post.images?.[0]?.url ?? post.videos?.[0]?.metadata?.thumbnail
  return (
    <View style={[styles.post, { borderColor: ink.border }]}>
      {picture && <FrescoImage source={picture} style={styles.picture} />}
      <View style={styles.lines}>
        <Text numberOfLines={1} style={[styles.author, { color: ink.text }]}>
          {toPerson(post.author, { byName: true }).name}
        </Text>
        {post.content?.trim() ? (
          <Text numberOfLines={2} style={[styles.content, { color: ink.textSecondary }]}>
            {post.content.trim()}
          </Text>
        ) : null}
      </View>
    </View>
  )
}

const findOwn = async (viewerId: string, postId: string) =>
  (await getUserPosts(viewerId, 1, NEWEST)).find(({ _id }) => _id === postId) ?? null

const styles = StyleSheet.create({
  post: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.s10,
    borderWidth: 1,
    borderRadius: radius.lg,
  },
  picture: { width: 48, height: 48, borderRadius: radius.md },
  lines: { flex: 1, gap: 2 },
  author: { ...typography.bodySm, fontWeight: typography.weight.bold },
  content: { ...typography.bodySm, ...paragraph },
})
