import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FrescoImage } from '@/ui/FrescoImage'
import { GradientBox } from '@/ui/GradientBox'
import { Media } from '@/ui/Media'
import { palette } from '@/ui/theme'
import { useRoomVisit } from '../session/roomVisit'
import { useRoom } from '../session/useRoom'
import { themeMedia } from './themeMedia'

/** For rooms without a theme: light above the seats, dark behind the chat. */
const plainRoom = [palette.bg600, palette.bg800, '#180a20'] as const
const aslant = { x: 0.6, y: 1 }

/** Shorter ones would flicker: they play once and stay on their last picture. */
const SHORT_MS = 1000

/** The room's own background, behind everything. */
export function ThemeBackdrop() {
  const theme = useRoom((room) => room.theme)
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  const [shortUri, setShortUri] = useState('')
  const media = themeMedia(theme)
  if (!media)
    return <GradientBox colors={plainRoom} end={aslant} style={[StyleSheet.absoluteFill, styles.untouchable]} />
  const { uri, isVideo } = media

  return (
    <View style={[StyleSheet.absoluteFill, styles.untouchable]}>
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
    </View>
  )
}

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } })
