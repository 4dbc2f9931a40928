import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { type EffectSpace, useEffectSpace } from '../EffectLayer'
import { PIECE_SIDE, Piece } from '../Piece'
import { useStillPicture } from '../useStillPicture'
import { type BurstPlan, explosionOf, type PieceSpec, plan } from './burstPlan'
import { GiftCountLabel } from './GiftCountLabel'
import type { Burst } from './giftShow'

/** Copies of a gift fly from its row in the list to the seats of those who receive it. Belongs into an `EffectLayer`. */
export function GiftBurst({ burst, onDone }: { burst: Burst; onDone(): void }) {
  const space = useEffectSpace()
  // Seats that move meanwhile don't turn what flies already.
  const [course] = useState(() => plan(burst, space))
  const phase = usePhase(course, onDone)
  const [isBroken, setBroken] = useState(false)
  const hasPicture = burst.giftImageUrl !== '' && !isBroken
  const picture = useStillPicture(burst.giftImageUrl)
  // Nothing sets out before its picture is there.
  if (!phase || (hasPicture && !picture)) return null

  // Only the last copy of a wave has its full colour. The numbers of all of them would run into each other.
  const copy = (spec: PieceSpec) => (
    <Piece key={spec.key} spec={spec}>
      {hasPicture ? (
        <FrescoImage {...picture} resizeMode="contain" onFinalError={() => setBroken(true)} style={styles.picture} />
      ) : (
        <View style={styles.noPicture} />
      )}
      {burst.count > 1 && spec.alpha === 1 && <GiftCountLabel text={`x${burst.count}`} />}
    </Piece>
  )
  return (
    <>
      {phase.explode && (
        <FrescoImage
          source={bundledAssetUri(explosionOf(burst.count))}
          resizeMode="contain"
          fromStart
          style={inTheMiddle(space)}
        />
      )}
      {phase.stage1.map(copy)}
      {phase.stage2.map(copy)}
    </>
  )
}

/** The one to show now. Without any the burst is over at once. */
function usePhase(course: BurstPlan | null, onDone: () => void) {
  const [phase, setPhase] = useState(0)
  const end = useEffectEvent(onDone)

  useEffect(() => {
    if (!course) return end()
    const timers = [
      ...course.switchAt.map((ms, i) => setTimeout(() => setPhase(i + 1), ms)),
      setTimeout(() => end(), course.total + 50),
    ]
    return () => timers.forEach(clearTimeout)
  }, [course])

  return course?.phases[phase]
}

function inTheMiddle({ width, height }: EffectSpace) {
  const side = width - 32
  return { position: 'absolute', width: side, height: side, left: 16, top: (height - side) / 2 } as const
}

const styles = StyleSheet.create({
  picture: { width: PIECE_SIDE, height: PIECE_SIDE },
  noPicture: { width: PIECE_SIDE, height: PIECE_SIDE, borderRadius: PIECE_SIDE / 2, backgroundColor: '#ffd54a' },
})
