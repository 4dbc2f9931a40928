import { useEffect } from 'react'
import { roomEffects } from '@/features/visit/roomEffects'
import { roomLayers } from '@/features/visit/roomLayers'
import { useEffectsSeen } from './useEffectsSeen'

roomLayers.add({ id: 'unseen', order: 0, when: () => true, Component: Unseen })

/** What came before the page was first drawn plays, one's own entrance among it. What came while nobody saw it doesn't. */
function Unseen() {
  const isSeen = useEffectsSeen()
  // Ends before those who play effects begin again.
  useEffect(() => (isSeen ? undefined : roomEffects.empty), [isSeen])
  return null
}
