import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, withSpring } from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { FullScreenImageViewer } from '@/ui/pictures/FullScreenImageViewer'
import { colors, motion, radius } from '@/ui/theme'
import { albumQuery } from './albumApi'
import { isNear, pagesOf, restingPage, type Slide, slidesOf } from './albumPages'
import { CoverShade } from './CoverShade'
import { useEndlessRow } from './useEndlessRow'

const BLUR = 12

type AlbumCarouselProps = {
  userId: string
  /** Comes before the photos. */
  coverPictureUrl?: string | null
  height: number
}

/** Somebody's pictures in turn. A tap shows them whole. Nothing when there are none. */
export function AlbumCarousel({ userId, coverPictureUrl, height }: AlbumCarouselProps) {
  const { data: album = [] } = useQuery(albumQuery(userId))
  const [width, setWidth] = useState(0)
  const [broken, setBroken] = useState<readonly string[]>([])
  const [viewed, setViewed] = useState({ isOpen: false, slide: 0 })

  const slides = slidesOf(coverPictureUrl, album).filter(({ uri }) => !broken.includes(uri))
  if (!slides[0]) return null
  // Alone, a portrait would be cut at the forehead. It stands whole in front of the cover.
  const blur = album.length === 0 ? BLUR : undefined
  return (
    <View onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)} style={[styles.box, { height }]}>
      {/* Stands there until the row below the same picture has found its place. */}
      <FrescoImage
        source={slides[0].uri}
        blur={blur}
        style={[StyleSheet.absoluteFill, blur !== undefined && styles.blurred]}
      />
      {width > 0 && (
        <Row
          // More pictures or another width: begin again.
          key={`${slides.length} ${width}`}
          slides={slides}
          blur={blur}
          size={{ width, height }}
          isTurning={!viewed.isOpen}
          onPress={(slide) => setViewed({ isOpen: true, slide })}
          onBroken={(uri) => setBroken((all) => [...all, uri])}
        />
      )}
      <FullScreenImageViewer
        visible={viewed.isOpen}
        images={slides}
        initialIndex={viewed.slide}
        onClose={() => setViewed({ ...viewed, isOpen: false })}
      />
    </View>
  )
}

type RowProps = {
  slides: readonly Slide[]
  blur: number | undefined
  size: { width: number; height: number }
  isTurning: boolean
  onPress: (slide: number) => void
  onBroken: (uri: string) => void
}

function Row({ slides, blur, size, isTurning, onPress, onBroken }: RowProps) {
  const t = useText('components')
  const count = slides.length
  const pages = pagesOf(count)
  const { row, page, props } = useEndlessRow({ count, width: size.width, isWanted: isTurning })
  const shown = pages[page] ?? 0

  return (
    <>
      <ScrollView
        ref={row}
        horizontal
        pagingEnabled
        bounces={false}
        overScrollMode="never"
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        {...props}
      >
        {pages.map((slide, at) => {
          const uri = slides[slide]?.uri ?? ''
          const isHidden = at !== restingPage(page, count)
          return (
            <Pressable
              key={at}
              role="button"
              aria-label={`${t('album.title')} ${slide + 1} / ${count}`}
              aria-hidden={isHidden}
              tabIndex={isHidden ? -1 : 0}
              onPress={() => onPress(slide)}
              style={({ pressed }) => [size, slide > 0 && styles.waiting, pressed && styles.pressed]}
            >
              {isNear(slide, shown, count) && (
                <FrescoImage
                  source={uri}
                  blur={blur}
                  onFinalError={() => onBroken(uri)}
                  style={[size, blur !== undefined && styles.blurred]}
                />
              )}
            </Pressable>
          )
        })}
      </ScrollView>
      <CoverShade />
      {count > 1 && (
        <View style={styles.dots}>
          {slides.map(({ id }, slide) => (
            <Dot key={id} isPresent={slide === shown} />
          ))}
        </View>
      )}
    </>
  )
}

function Dot({ isPresent }: { isPresent: boolean }) {
  const look = useAnimatedStyle(() => {
    const side = withSpring(isPresent ? 8 : 6, motion.spring.snap)
    return { width: side, height: side, opacity: withSpring(isPresent ? 1 : 0.45, motion.spring.snap) }
  }, [isPresent])
  return <Animated.View style={[styles.dot, look]} />
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', backgroundColor: colors.surface },
  // Its edges fade away.
  blurred: { transform: [{ scale: 1.15 }] },
  waiting: { backgroundColor: colors.surface },
  pressed: { opacity: 0.95 },
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 10,
    height: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    pointerEvents: 'none',
  },
  dot: { borderRadius: radius.full, backgroundColor: colors.white },
})
