import { useContext, useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import type { SeatReaction as Reaction } from '@/features/visit/roomTypes'
import { useAfterInRoom } from '@/features/visit/useAfterInRoom'
import { circle } from '@/ui/circle'
import { AtRest } from '@/ui/lists/AtRest'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { effectKind } from '@/ui/pictures/effectKind'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { sharedKeyframes } from '@/ui/sharedKeyframes'
import { SeatDice } from './SeatDice'

const LEAVE_MS = 500

/** What somebody has thrown: a dice or an emoji. Comes and goes softly, but in a full room, where it happens all the time. */
export function SeatReaction({ reaction, size }: { reaction: Reaction | null; size: number }) {
  const isCalm = useContext(AtRest)
  const [shown, setShown] = useState({ reaction, round: 0, isCalm })
  // Each one is a new record: the same dice face again rolls again.
  if (reaction && reaction !== shown.reaction) setShown({ reaction, round: shown.round + 1, isCalm })
  const leaving = reaction ? null : shown.reaction
  const isLeaving = leaving !== null

  // By the next drawing another one may have come.
  const end = () => setShown((last) => (last.reaction === leaving ? { ...last, reaction: null } : last))
  useAfterInRoom(isLeaving && LEAVE_MS, end, leaving)

  if (!shown.reaction || (isLeaving && shown.isCalm)) return null
  const { url, dice } = shown.reaction
  return (
    <Animated.View
      key={shown.round}
      style={[
        styles.layer,
        circle(size),
        !dice && styles.clipped,
        !shown.isCalm && (isLeaving ? styles.leaving : styles.coming),
      ]}
    >
      <AtRest value={false}>
        {dice ? <SeatDice face={dice} size={size} /> : <Emoji url={url} size={size * 1.25} />}
      </AtRest>
    </Animated.View>
  )
}

function Emoji({ url, size }: { url: string; size: number }) {
  const box = { width: size, height: size }
  return effectKind(url) === 'picture' ? (
    <FrescoImage source={url} style={box} />
  ) : (
    <EffectMedia uri={url} loops={0} style={box} />
  )
}

const fade = { animationFillMode: 'both', animationTimingFunction: 'ease-out' } as const

const styles = {
  ...StyleSheet.create({
    layer: { position: 'absolute', zIndex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
    clipped: { overflow: 'hidden' },
  }),
  ...css.create({
    coming: {
      ...fade,
      animationFillMode: 'backwards',
      animationName: sharedKeyframes({ from: { opacity: 0 }, to: { opacity: 1 } }),
      animationDuration: 300,
    },
    leaving: {
      ...fade,
      animationName: sharedKeyframes({ from: { opacity: 1 }, to: { opacity: 0 } }),
      animationDuration: LEAVE_MS,
    },
  }),
}
