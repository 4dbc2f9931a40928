import { useEffect } from 'react'
import { useSeen } from '@/ui/useSeen'
import { openSoundLayer } from './ludoSound'

/** Makes the sounds of its table heard while people see it. Draws nothing. */
export function SoundLayer({ enabled = true }: { enabled?: boolean }) {
  const isHeard = useSeen(enabled)
  useEffect(() => (isHeard ? openSoundLayer() : undefined), [isHeard])
  return null
}
