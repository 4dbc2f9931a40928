import { useEffect } from 'react'
import { usePreference } from '@/core/preferences'
import type { RoomEffects } from '@/features/visit/roomEffects'
import { roomLayers } from '@/features/visit/roomLayers'
import { roomSettings } from '@/features/visit/roomSettings'
import { useRoom } from '@/features/visit/useRoom'
import { EffectLayer } from '../EffectLayer'
import { useShowQueue } from '../showQueue'
import { useEffectsSeen } from '../useEffectsSeen'
import { useRoomEffects } from '../useRoomEffects'
import { CarEntryAnimation } from './CarEntryAnimation'
import { hasLeft } from './newcomer'

roomLayers.add({ id: 'carEntry', order: 60, when: () => true, Component: CarEntryOrchestrator })

type Car = RoomEffects['car']

/** The vehicles of those who come in, one after the other. */
function CarEntryOrchestrator() {
  const isSeen = useEffectsSeen()
  const [isWanted] = usePreference(roomSettings.entryAnim)
  const { current, enqueue, onDone } = useShowQueue<Car>(isSeen && isWanted, {
    cap: Number.POSITIVE_INFINITY,
    gapMs: 0,
    isOver: hasLeft,
  })
  const isHidden = useRoom(({ hidden }) => hidden.some(({ id }) => id === current?.userId))
  const isSoundOff = useRoom(({ voice }) => voice.isSoundOff)
  const [hasSounds] = usePreference(roomSettings.effectSound)

  useRoomEffects('car', async (car) => {
    // Our own comes before anybody knows whether it is wanted.
    if (await roomSettings.entryAnim.get()) enqueue(car)
  })

  // Whoever hides by now has no vehicle any more. `onDone` is another one for each: two in a row may hide.
  useEffect(() => {
    if (isHidden) onDone()
  }, [isHidden, onDone])

  return (
    <EffectLayer>
      {current && !isHidden && (
        <CarEntryAnimation
          key={current.key}
          visible
          carUrl={current.carUrl}
          carAnimationUrl={current.carAnimationUrl}
          muted={isSoundOff || !hasSounds}
          onComplete={onDone}
        />
      )}
    </EffectLayer>
  )
}
