import type { StaffPost } from '@protocol/staffQueues'
import { useRef } from 'react'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { useCardWidth } from '../QueueCard'
import { urlOf } from '../queuesApi'
import { JudgedPicture } from './JudgedPicture'
import { PostVideo } from './PostVideo'
import { Uploader } from './Uploader'

/** Everything that somebody wants to post. */
export function PostCard({ post: { _id, author, createdAt, content, images, videos } }: { post: StaffPost }) {
  const pictures = (images ?? []).map(urlOf).filter(Boolean)
  const [first] = pictures
  return (
    <>
      <Uploader user={author} time={createdAt} />
      {content ? <Text style={styles.text}>{content}</Text> : null}
      {videos?.map((video, index) => (
        <PostVideo key={index} id={`${_id}:${index}`} video={video} />
      ))}
      {pictures.length === 1 && <JudgedPicture url={first} label="Resmi büyüt" style={styles.picture} />}
      {pictures.length > 1 && <Strip pictures={pictures} />}
    </>
  )
}

function Strip({ pictures }: { pictures: readonly string[] }) {
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)
  // The edge of the next one tells that there is more.
  const width = 0.8 * useCardWidth()
  return (
    <>
      <ScrollView ref={row} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {pictures.map((url, index) => (
          <JudgedPicture
            key={index}
            url={url}
            among={pictures}
            label={`Resmi büyüt, ${index + 1} / ${pictures.length}`}
            style={[styles.picture, { width }]}
          />
        ))}
      </ScrollView>
      <Text style={styles.hint}>{`${pictures.length} resim — kaydırarak bak`}</Text>
    </>
  )
}

const styles = StyleSheet.create({
  text: { ...typography.body, ...paragraph, color: colors.text },
  picture: { borderRadius: radius.md },
  strip: { gap: spacing.sm },
  hint: { ...typography.sm, color: colors.textSecondary },
})
