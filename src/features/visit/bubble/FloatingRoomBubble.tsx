import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { LineBoundary } from '@/ui/lists/LineBoundary'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { useBelowLayers } from '@/ui/sheets/OverlayHost'
import { colors, spacing, typography } from '@/ui/theme'
import { useSurfaceVisible } from '@/ui/useSurfaceVisible'
import { exitAfterAsking } from '../door/exitQuestions'
import { restoreRoom, useRoomVisit } from '../roomVisit'
import { rings, spin } from './bubbleMoves'
import { type BubbleRest, type BubbleRules, firstRest, roomBubble, type Size } from './bubblePlace'
import { useIsBubbleLow } from './lowBubble'
import { useBubbleMotion } from './useBubbleMotion'

/** The minimised room, above every page. It shows again where it was last dropped. */
export function FloatingRoomBubble() {
  const room = useRoomVisit((visit) => (visit.isRoomActive && visit.isMinimized ? visit.backgroundRoom : null))
  const [area, setArea] = useState<Size | null>(null)
  const [rest, setRest] = useState<BubbleRest | null>(null)
  const isLow = useIsBubbleLow()
  // What it keeps free, header and tabs, stands between these.
  const { top, bottom } = useSafeAreaInsets()
  // A low one stands where the page has left room for it. With another area it would jump there only once that is measured.
  const rules = isLow ? { ...roomBubble, bottom: roomBubble.bottom - bottom } : roomBubble
  const [lowRest, setLowRest] = useState<BubbleRest>({ side: 'right', y: Number.MAX_SAFE_INTEGER })
  const place = isLow ? { rest: lowRest, onRest: setLowRest } : rest && { rest, onRest: setRest }
  if (room && area && !rest) setRest(firstRest(area))

  return (
    <View
      {...useBelowLayers()}
      style={[styles.area, { top, bottom }]}
      onLayout={({ nativeEvent: { layout } }) => setArea({ width: layout.width, height: layout.height })}
    >
      {room && area && place && (
        <LineBoundary key={`${isLow}`} of={room}>
          <Bubble {...room} {...place} area={area} rules={rules} />
        </LineBoundary>
      )}
    </View>
  )
}

type BubbleProps = {
  roomName: string
  coverImage: string | null
  area: Size
  rest: BubbleRest
  onRest: (rest: BubbleRest) => void
  rules: BubbleRules
}

function Bubble({ roomName, coverImage, area, rest, onRest, rules }: BubbleProps) {
  const t = useText('liveRoom')
  const { style, drag, wasDragged } = useBubbleMotion(rest, area, onRest, rules)
  const moving = { animationPlayState: useSurfaceVisible(true) ? 'running' : 'paused' } as const

  return (
    // As a style of an animated view "box-none" would get lost in a browser.
    <Animated.View pointerEvents="box-none" style={[styles.place, style]}>
      {rings.map((ring, i) => (
        <Animated.View key={i} style={[styles.circle, styles.ring, ring, moving]} />
      ))}
      <GestureDetector gesture={drag}>
        <Pressable
          role="button"
          aria-label={t('floatingBubble.return')}
          onPress={() => wasDragged() || restoreRoom()}
          style={[styles.circle, styles.bubble]}
        >
          <Animated.View style={[StyleSheet.absoluteFill, styles.face, spin, moving]}>
            <FrescoImage
              source={coverImage}
              instead={<Icon name="mic" size={26} color={colors.white} />}
              style={StyleSheet.absoluteFill}
            />
          </Animated.View>
        </Pressable>
      </GestureDetector>
      <View style={styles.live} />
      <Text numberOfLines={1} style={styles.name}>
        {roomName}
      </Text>
      <Pressable role="button" aria-label={t('room.leave')} onPress={exitAfterAsking} style={styles.close}>
        <Icon name="close-circle" size={20} color={colors.white} />
      </Pressable>
    </Animated.View>
  )
}

const green = '#00ff9d'

const styles = StyleSheet.create({
  // Above the room, below sheets.
  area: { position: 'absolute', inset: 0, zIndex: 9999, pointerEvents: 'box-none' },
  place: { position: 'absolute', top: 0, left: 0, width: 88, alignItems: 'center' },
  circle: { width: 64, height: 64, borderRadius: 32, borderColor: green },
  ring: { position: 'absolute', top: 0, left: 12, borderWidth: 2, pointerEvents: 'none' },
  bubble: {
    borderWidth: 3,
    backgroundColor: '#1a1a2e',
    overflow: 'hidden',
    boxShadow: '0 0 16px rgba(0,255,157,0.45)',
  },
  face: { alignItems: 'center', justifyContent: 'center' },
  live: {
    position: 'absolute',
    top: 50,
    left: 62,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 1.5,
    borderColor: colors.white,
    backgroundColor: green,
    pointerEvents: 'none',
  },
  name: {
    ...typography.micro,
    textTransform: 'none',
    letterSpacing: 0,
    maxWidth: 80,
    marginTop: spacing.s4,
    paddingHorizontal: spacing.s4,
    paddingVertical: spacing.s2,
    borderRadius: 6,
    overflow: 'hidden',
    textAlign: 'center',
    color: colors.white,
    backgroundColor: 'rgba(0,0,0,0.6)',
    pointerEvents: 'none',
  },
  // The icon stands 6 above and 4 from the right; around it, 6 more can be hit.
  close: { position: 'absolute', top: -12, right: -2, padding: 6 },
})
