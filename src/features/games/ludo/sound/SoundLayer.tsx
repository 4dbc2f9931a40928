import { useEffect } from 'react'
import { useAppActive } from '@/ui/useSurfaceVisible'
import { openSoundLayer } from './ludoSound'

/** Makes the sounds of its table heard. Draws nothing. */
export function SoundLayer({ enabled = true }: { enabled?: boolean }) {
  const isHeard = useAppActive() && enabled
  useEffect(() => (isHeard ? openSoundLayer() : undefined), [isHeard])
  return null
}
