import type { Post, PostVideo } from '@protocol/posts'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { clock } from '@/core/times'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/FrescoImage'
import { FullScreenImageViewer } from '@/ui/FullScreenImageViewer'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

const PORTRAIT = 9 / 16

/** What a post shows beside its words: a video, or else its pictures. A press opens them. */
export function PostMedia({ post: { videos, images } }: { post: Pick<Post, 'videos' | 'images'> }) {
  const video = videos?.[0]
  if (video?.url) return <VideoThumbnail video={video} />
  const pictures = images?.flatMap((image) => (image?.url ? { url: image.url } : [])) ?? []
  return pictures.length > 0 ? <Pictures pictures={pictures} /> : null
}

function Pictures({ pictures }: { pictures: { url: string }[] }) {
  const t = useText('screens')
  const [viewer, setViewer] = useState({ visible: false, from: 0 })
  const shown = pictures.slice(0, 2)

  return (
    <View style={[styles.row, shown.length > 1 ? styles.two : styles.one]}>
      {shown.map(({ url }, i) => (
        <Pressable
          key={`${i} ${url}`}
          role="button"
          aria-label={t('userProfile.photo', { n: i + 1, count: pictures.length })}
          onPress={() => setViewer({ visible: true, from: i })}
          style={styles.picture}
        >
          {/* Seen where the picture can't be had. */}
          <Icon name="image-outline" size={32} color={colors.textMuted} />
          <FrescoImage source={url} style={styles.fill} />
        </Pressable>
      ))}
      {pictures.length > 1 && <Mark icon="images-outline" text={String(pictures.length)} style={styles.count} />}
      <FullScreenImageViewer
        visible={viewer.visible}
        images={pictures}
        initialIndex={viewer.from}
        onClose={() => setViewer({ ...viewer, visible: false })}
      />
    </View>
  )
}

function VideoThumbnail({ video: { metadata } }: { video: PostVideo }) {
  const { aspectRatio, width, height, thumbnail, duration } = metadata ?? {}
  const shape = aspectRatio ? aspectRatio : width && height ? width / height : PORTRAIT
  return (
    <View style={[styles.video, { aspectRatio: shape }]}>
      <Icon name="videocam" size={32} color={colors.textMuted} />
      {thumbnail && <FrescoImage source={thumbnail} style={styles.fill} />}
      <Mark icon="videocam" text={duration ? clock(Math.round(duration), 'm:ss') : ''} style={styles.length} />
    </View>
  )
}

function Mark({ icon, text, style }: { icon: IconName; text: string; style: object }) {
  return (
    <View style={[styles.mark, style]}>
      <Icon name={icon} size={14} color={colors.white} />
      {text !== '' && <Text style={styles.markText}>{text}</Text>}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.s2, borderRadius: radius.md, overflow: 'hidden' },
  one: { height: 250 },
  two: { height: 200 },
  picture: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: palette.glass.base },
  fill: StyleSheet.absoluteFill,
  video: {
    width: '100%',
    maxHeight: 480,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    overflow: 'hidden',
    backgroundColor: palette.glass.base,
  },
  mark: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.s4,
    borderRadius: radius.full,
    backgroundColor: palette.overlay.base,
    pointerEvents: 'none',
  },
  count: { top: spacing.sm, right: spacing.sm },
  length: { bottom: spacing.sm, left: spacing.sm },
  markText: { ...typography.sm, fontWeight: typography.weight.semibold, color: colors.white },
})
