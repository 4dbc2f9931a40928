import { useSocket } from '@/core/connection/socket'
import { useRoom } from '@/features/visit/useRoom'
import { useLasting } from '@/ui/useLasting'
import { type NetMode, netMode } from './netMode'

/** Shorter breaks are nobody's business. */
const NOTICED_AFTER_MS = 2500

export function useNetMode(): NetMode {
  const { isConnected } = useSocket()
  const isOffline = useLasting(!isConnected, NOTICED_AFTER_MS)
  return useRoom(({ phase, voice }) =>
    netMode({
      isOffline,
      isRejoining: phase === 'rejoining',
      isVoiceConnected: voice.state === 'connected' || voice.state === 'reconnecting',
      quality: voice.quality,
    }),
  )
}
