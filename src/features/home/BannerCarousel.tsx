import type { Banner } from '@protocol/banners'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { openBannerTarget } from '@/core/pages/links'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { LineBoundary } from '@/ui/lists/LineBoundary'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, radius, spacing } from '@/ui/theme'
import { useSeen } from '@/ui/useSeen'

const TURN_MS = 3000

/** Banners in turn, three seconds each. Rests while nobody sees it. */
export function BannerCarousel({ banners }: { banners: readonly Banner[] }) {
  return (
    banners.length > 0 && (
      <LineBoundary of={banners}>
        <Slides banners={banners} />
      </LineBoundary>
    )
  )
}

function Slides({ banners }: { banners: readonly Banner[] }) {
  const window = useWindowDimensions()
  const [width, setWidth] = useState(window.width - 2 * spacing.md)
  const [index, setIndex] = useState(0)
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)

  const isTurning = useSeen(banners.length > 1)
  // The dots follow the row, whoever moves it.
  const turn = useEffectEvent(() =>
    row.current?.scrollTo({ x: ((index + 1) % banners.length) * width, animated: true }),
  )
  useEffect(() => {
    if (!isTurning) return
    const timer = setInterval(() => turn(), TURN_MS)
    return () => clearInterval(timer)
  }, [isTurning])

  return (
    <View onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)} style={styles.box}>
      <ScrollView
        ref={row}
        horizontal
        pagingEnabled
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setIndex(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {banners.map((banner) => (
          <Pressable
            key={banner._id}
            role="button"
            aria-label={banner.title}
            onPress={() => openBannerTarget(banner)}
            style={{ width }}
          >
            <FrescoImage source={banner.imageUrl} style={styles.picture} />
          </Pressable>
        ))}
      </ScrollView>
      {banners.length > 1 && (
        <View style={styles.dots}>
          {banners.map(({ _id }, i) => (
            <View key={_id} style={[styles.dot, i === index && styles.present]} />
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    height: 160,
    marginHorizontal: spacing.md,
    borderRadius: radius.lg,
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  picture: { height: 160 },
  dots: {
    position: 'absolute',
    bottom: spacing.s10,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: spacing.s6,
    pointerEvents: 'none',
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: 'rgba(255,255,255,0.45)' },
  present: { width: 18, backgroundColor: palette.cyan.light },
})
