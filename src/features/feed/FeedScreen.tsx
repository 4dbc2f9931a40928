import type { Post } from '@protocol/feed'
import { useScrollToTop } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { type FlatList, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { go } from '@/core/pages/navigation'
import { useMissed } from '@/core/pages/useMissed'
import { BannerCarousel } from '@/features/home/BannerCarousel'
import { feedBannersQuery } from '@/features/home/homeQueries'
import { refreshUnreadCount } from '@/features/notifications/unreadCount'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { PagedList } from '@/ui/lists/PagedList'
import { useListFailure } from '@/ui/lists/useListFailure'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { PostCard } from './card/PostCard'
import { CommentsSheet } from './comments/CommentsSheet'
import { CreateButton } from './list/CreateButton'
import { FeedHeader } from './list/FeedHeader'
import { FeedNotices } from './list/FeedNotices'
import { FeedWelcome } from './list/FeedWelcome'
import { useFeed } from './list/useFeed'
import { useRenewal } from './list/useRenewal'
import { passLevelGate } from './passLevelGate'
import { PlayingPost } from './video/playingPost'
import { usePlayingPost } from './video/usePlayingPost'

/** The second tab: what people share. */
export function FeedScreen() {
  const t = useText('screens')
  const { top } = useSafeAreaInsets()
  const feed = useFeed()
  const { data: banners = [] } = useQuery(feedBannersQuery)
  const { playing, onVisible } = usePlayingPost()
  const [comments, setComments] = useState({ visible: false, postId: '' })
  const create = useAction({ send: () => unlessMoved(passLevelGate), done: (mayPost) => mayPost && go('CreatePost') })

  const scroller = useRef<FlatList>(null)
  // By a tap on the tab that is open.
  useScrollToTop(scroller)

  const hasPosts = feed.rows.length > 0
  // Without posts, the page itself says what went wrong.
  const error = hasPosts ? feed.query.error : null
  const query = { ...feed.query, error }
  const tellFailure = useListFailure({ query, moreFailed: feed.moreFailed }, 'alerts.failedToLoadFeed')
  const renew = useRenewal(feed, tellFailure)
  useMissed(async () => {
    refreshUnreadCount()
    const hasPosted = await renew()
    // Everybody else finds their place again.
    if (hasPosted) scroller.current?.scrollToOffset({ offset: 0, animated: false })
  })

  const drawPost = (post: Post) => (
    <PostCard post={post} onComments={(postId) => setComments({ visible: true, postId })} />
  )
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.column}>
        <FeedHeader />
      </View>
      <PlayingPost value={playing}>
        <PagedList
          list={feed}
          renderItem={drawPost}
          onVisible={onVisible}
          keepsPlace
          scroller={scroller}
          drawing={drawing}
          header={
            <View style={[styles.column, styles.top]}>
              <BannerCarousel banners={banners} />
              <FeedWelcome />
            </View>
          }
          empty={
            <StateView
              icon="images-outline"
              title={t('feed.emptyTitle')}
              text={t('feed.emptyText')}
              action={<Button label={t('feed.emptyButton')} busy={create.busy} onPress={create.run} />}
            />
          }
          footer={
            hasPosts && !feed.isComplete && !feed.moreFailed && <Text style={styles.more}>{t('feed.loadingMore')}</Text>
          }
          contentStyle={styles.content}
        />
      </PlayingPost>
      <CreateButton busy={create.busy} onPress={create.run} />
      <FeedNotices onVideoReady={renew} />
      <CommentsSheet {...comments} onClose={() => setComments({ ...comments, visible: false })} />
    </View>
  )
}

/** A post is about as high as a screen. */
const drawing = { initialNumToRender: 5, maxToRenderPerBatch: 3, windowSize: 7, onEndReachedThreshold: 0.5 }

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  // In a wide window, posts stand in one column.
  column: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  // With the banners' own distance from the edges, they stand as wide as the posts.
  top: { paddingHorizontal: spacing.xs, paddingBottom: spacing.md },
  // The last post can be scrolled clear of the button.
  content: { paddingBottom: 100 },
  more: { ...typography.sm, padding: spacing.md, textAlign: 'center', color: colors.textMuted },
})
