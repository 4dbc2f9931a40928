import { useSyncExternalStore } from 'react'
import { useRoom } from '@/features/visit/useRoom'
import { EffectLayer } from '../../effects/EffectLayer'
import { CornerPouch } from './CornerPouch'
import { LuckyPouchCard } from './LuckyPouchCard'

/** The pouches of this room: one in the corner, or the one that somebody opens. */
export function LuckyPouchLayer() {
  // Widgets rest in a busy room. Whoever opens a pouch sees at once what they got.
  const card = useSyncExternalStore(useRoom.subscribe, () => useRoom.getState().pouchCard)
  if (card) return <LuckyPouchCard card={card} />
  return (
    <EffectLayer>
      <CornerPouch />
    </EffectLayer>
  )
}
