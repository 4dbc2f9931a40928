import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FullScreenImageViewer } from '@/ui/pictures/FullScreenImageViewer'
import { MediaMark } from '@/ui/pictures/MediaMark'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'

/** `most`: how many show beside each other. Whoever presses one can swipe through all. */
type PostPicturesProps = { pictures: readonly { url: string }[]; most: 2 | 3 }

/** One across the card, two halves, or a half with two quarters. */
export function PostPictures({ pictures, most }: PostPicturesProps) {
  const [viewer, setViewer] = useState({ visible: false, from: 0 })
  const [first, ...others] = pictures
    .slice(0, most)
    .map(({ url }, i) => (
      <Tile
        key={`${i} ${url}`}
        url={url}
        place={i + 1}
        count={pictures.length}
        hidden={i === 2 ? pictures.length - most : 0}
        onPress={() => setViewer({ visible: true, from: i })}
      />
    ))

  return (
    <View style={[styles.row, others.length === 1 && styles.two]}>
      {first}
      {others.length > 0 && <View style={styles.column}>{others}</View>}
      {most === 2 && pictures.length > 1 && (
        <MediaMark icon="images-outline" text={String(pictures.length)} style={styles.count} />
      )}
      <FullScreenImageViewer
        visible={viewer.visible}
        images={pictures}
        initialIndex={viewer.from}
        onClose={() => setViewer({ ...viewer, visible: false })}
      />
    </View>
  )
}

/** `hidden`: how many more there are behind this one. */
type TileProps = { url: string; place: number; count: number; hidden: number; onPress: () => void }

function Tile({ url, place, count, hidden, onPress }: TileProps) {
  const t = useText('screens')
  return (
    <Pressable
      role="button"
      aria-label={t('userProfile.photo', { n: place, count })}
      onPress={onPress}
      style={styles.picture}
    >
      {/* Seen where the picture can't be had. */}
      <Icon name="image-outline" size={32} color={colors.textMuted} />
      <FrescoImage source={url} style={StyleSheet.absoluteFill} />
      {hidden > 0 && (
        <View style={styles.more}>
          <Text style={styles.moreCount}>+{hidden}</Text>
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { height: 250, flexDirection: 'row', gap: spacing.s2, borderRadius: radius.md, overflow: 'hidden' },
  two: { height: 200 },
  column: { flex: 1, gap: 1 },
  picture: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: palette.glass.base },
  more: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.overlay,
  },
  moreCount: { ...typography.h1, color: colors.white },
  count: { top: spacing.sm, right: spacing.sm },
})
