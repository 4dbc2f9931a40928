import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { create } from 'zustand'
import { useBusy, useTurn } from '@/core/busy'
import { useBehind } from '@/platform/screen/behind'
import { onBack } from '@/platform/screen/onBack'
import { useKeyboardAway } from '@/platform/screen/useKeyboardAway'
import { withAlpha } from '@/ui/colorMath'
import { sharedKeyframes } from '@/ui/sharedKeyframes'
import { useOverlayHost } from '@/ui/sheets/OverlayHost'
import { palette } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { useRoomVisit } from './roomVisit'
import { isUnderGame, useRoom } from './useRoom'

type EventCardProps = {
  /** Asked by the back action. Without it, going back leaves the room. */
  onClose?: () => void
  /** How dark the room behind it gets, from 0 to 1. */
  dim?: number
  /** Somebody has opened it themselves: it comes at once, above the others, and the room's game doesn't hide it. */
  isAsked?: boolean
  children: ReactNode
}

/** Those of the room that are open, and how many of them people see. */
const useCards = create<{ open: readonly { isAsked?: boolean }[]; shown: number }>(() => ({ open: [], shown: 0 }))

/** For the room's page: keyboard and screen readers belong to the card. */
export const useIsBehindCard = (): boolean => useCards(({ shown }) => shown > 0)

/**
 * Something in the middle of the room, for a layer of `roomLayers`. Events may bring it while the room is a bubble:
 * it hides with the room, where a `Sheet` would cover the page that people went to.
 * One that comes by itself waits for its turn, while the room is in front and no game is shown.
 */
export function EventCard(props: EventCardProps) {
  const { isAsked } = props
  const [card] = useState(() => ({ isAsked }))
  useEffect(() => {
    useCards.setState(({ open }) => ({ open: [...open, card] }))
    return () => useCards.setState(({ open }) => ({ open: open.filter((other) => other !== card) }))
  }, [card])
  const isInFront = !useRoomVisit((visit) => visit.isMinimized)
  const isGameShown = useRoom((room) => room.isGameShown)
  const isDue = useTurn(!isAsked && isInFront && !isGameShown)
  const behind = useBehind(useCards(({ open }) => !isAsked && open.some((other) => other.isAsked)))
  return (
    (isDue || isAsked) && (
      <View {...behind} style={styles.place}>
        <ShownCard {...props} />
      </View>
    )
  )
}

/** Whoever presses by then meant what lay there before. */
const REST_MS = 300

function ShownCard({ onClose, dim = 0.6, isAsked, children }: EventCardProps) {
  const isReady = useReady(REST_MS)
  const { top } = useSafeAreaInsets()
  const isBehindGame = useRoom((room) => isAsked === true && isUnderGame(room))
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  useBusy('sheet', isAsked === true && !isBehindGame && !isMinimized)
  useBackAction(isBehindGame || isMinimized ? undefined : onClose)
  useKeyboardAway(isAsked === true && !isMinimized)
  const isInFront = isReady && !isBehindGame
  useEffect(() => {
    if (!isInFront) return
    const count = (change: number) => useCards.setState(({ shown }) => ({ shown: shown + change }))
    count(1)
    return () => count(-1)
  }, [isInFront])
  return (
    <Animated.View
      pointerEvents={isReady ? 'auto' : 'none'}
      // The room begins below the phone's own bar.
      style={[styles.layer, { top: -top, backgroundColor: withAlpha(palette.bg900, dim) }, isBehindGame && hidden]}
    >
      {children}
    </Animated.View>
  )
}

function useBackAction(onClose?: () => void): void {
  const sheets = useOverlayHost()
  const isAsked = Boolean(onClose)
  const goBack = useEffectEvent(() => {
    // Sheets lie above the card, also those that were open before it came.
    if (!sheets.closeTopOverlay()) onClose?.()
    return true
  })
  useEffect(() => (isAsked ? onBack(() => goBack()) : undefined), [isAsked])
}

const hidden = { display: 'none' } as const

const styles = css.create({
  place: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  layer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    animationName: sharedKeyframes({ from: { opacity: 0 }, to: { opacity: 1 } }),
    animationDuration: 200,
  },
})
