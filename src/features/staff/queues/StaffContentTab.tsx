import type { StaffPost } from '@protocol/staffQueues'
import { StyleSheet, Text, View } from 'react-native'
import { isolate } from '@/i18n/isolate'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { dayTR, nameOf } from '../staffText'
import { useDecisions } from '../useDecisions'
import { staffDeletePost, staffFlagPost, staffListPosts, urlOf } from './queuesApi'
import { type Queue, refreshQueues, StaffQueue } from './StaffQueue'

/** What everybody can see in the feed. */
const posts: Queue<StaffPost> = {
  key: 'content',
  title: 'İçerik',
  icon: 'images-outline',
  empty: 'Gönderi yok',
  load: staffListPosts,
  card: (post) => <PostCard post={post} />,
  decisions: [
    {
      label: 'İşaretle',
      icon: 'flag-outline',
      tone: 'warning',
      ask: () => ({
        title: 'Gönderiyi işaretle',
        message: 'Gönderi uygunsuz olarak işaretlensin mi?',
        icon: 'flag-outline',
        yes: 'İşaretle',
      }),
      send: ({ _id }) => staffFlagPost(_id, 'Çalışan Paneli'),
      done: 'Gönderi işaretlendi',
    },
    {
      label: 'Sil',
      icon: 'trash-outline',
      tone: 'danger',
      ask: ({ author }) => ({
        title: 'Gönderiyi sil',
        message: `${isolate(author?.username || 'Kullanıcının')} gönderisi kalıcı olarak silinecek. Emin misin?`,
        icon: 'trash-outline',
        yes: 'Sil',
        danger: true,
      }),
      send: ({ _id }) => staffDeletePost(_id),
      done: 'Gönderi silindi',
    },
  ],
}

export function StaffContentTab() {
  return <StaffQueue queue={posts} look="list" desk={useDecisions(() => refreshQueues(posts.key))} />
}

function PostCard({ post: { author, createdAt, content, images } }: { post: StaffPost }) {
  const picture = urlOf(images?.[0])
  return (
    <>
      <View style={styles.head}>
        <Text numberOfLines={1} style={styles.name}>
          {nameOf(author)}
        </Text>
        <Text style={styles.date}>{dayTR(createdAt)}</Text>
      </View>
      {content ? (
        <Text numberOfLines={4} style={styles.text}>
          {content}
        </Text>
      ) : null}
      {picture ? <FrescoImage source={picture} resizeMode="cover" style={styles.picture} /> : null}
    </>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { ...typography.bodyLg, flex: 1, fontWeight: typography.weight.semibold, color: colors.text },
  date: { ...typography.sm, color: colors.textMuted },
  text: { ...typography.body, ...paragraph, color: colors.textSecondary },
  picture: { height: 160, borderRadius: radius.md },
})
