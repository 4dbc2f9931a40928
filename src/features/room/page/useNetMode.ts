import { useEffect, useState } from 'react'
import { useSocket } from '@/core/connection/socket'
import { useRoom } from '@/features/visit/useRoom'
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

/** True once `isSo` has held for that long. */
function useLasting(isSo: boolean, ms: number): boolean {
  const [hasLasted, setHasLasted] = useState(false)
  useEffect(() => {
    if (!isSo) return
    const timer = setTimeout(() => setHasLasted(true), ms)
    return () => {
      clearTimeout(timer)
      setHasLasted(false)
    }
  }, [isSo, ms])
  return isSo && hasLasted
}
