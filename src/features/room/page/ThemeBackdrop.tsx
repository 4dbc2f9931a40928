import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { ROOM_WIDTH } from '@/features/visit/people/computeSeatLayout'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { themeMedia } from '@/features/visit/themeMedia'
import { useRoom } from '@/features/visit/useRoom'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Media } from '@/ui/pictures/Media'
import { colors } from '@/ui/theme'

/** Over themes of any brightness, names and lines can be read. Strongest at the top and the bottom. */
const scrim = ['rgba(8,16,60,0.78)', 'rgba(8,16,60,0.48)', 'rgba(8,16,60,0.52)', 'rgba(4,8,30,0.85)'] as const
const scrimStops = [0, 0.18, 0.5, 1] as const

const BLUR = 40

/** Shorter ones would flicker: they play once and stay on their last picture. */
const SHORT_MS = 1000

/** The room's own background, behind everything. Themes are as tall as phones: wide windows show them as a column. */
export function ThemeBackdrop() {
  const theme = useRoom((room) => room.theme)
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  const isWide = useWindowDimensions().width > ROOM_WIDTH
  const [shortUri, setShortUri] = useState('')
  const media = themeMedia(theme)
  if (!media) return <FrescoImage source={bundledAssetUri('assets/images/room-evening.webp')} style={styles.fill} />
  const { uri, isVideo } = media

  return (
    <View style={styles.fill}>
      {isWide && !isVideo && <FrescoImage source={uri} blur={BLUR} style={styles.around} />}
      <View style={styles.column}>
        {isVideo ? (
          <Media
            uri={uri}
            type="video/mp4"
            muted
            loop={uri !== shortUri}
            play={!isMinimized}
            onDuration={(ms) => ms > 0 && ms < SHORT_MS && setShortUri(uri)}
            style={StyleSheet.absoluteFill}
          />
        ) : (
          <FrescoImage source={uri} style={StyleSheet.absoluteFill} />
        )}
        <GradientBox colors={scrim} locations={scrimStops} style={StyleSheet.absoluteFill} />
      </View>
    </View>
  )
}

const fill = { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' } as const

const styles = StyleSheet.create({
  fill,
  // Its edges fade into nothing, so they lie outside.
  around: { ...fill, inset: -2 * BLUR, opacity: 0.25 },
  column: {
    height: '100%',
    width: '100%',
    maxWidth: ROOM_WIDTH,
    alignSelf: 'center',
    backgroundColor: colors.background,
  },
})
