export type NetMode = 'excellent' | 'good' | 'poor' | 'connecting' | 'reconnecting'

type Line = {
  /** The live connection has been gone for a while, with a room on show. */
  isOffline: boolean
  isRejoining: boolean
  isVoiceConnected: boolean
  /** Of the voice connection, as it was last reported. */
  quality: string
}

/** How well the room reaches somebody. */
export function netMode({ isOffline, isRejoining, isVoiceConnected, quality }: Line): NetMode {
  if (isOffline || isRejoining) return 'reconnecting'
  if (!isVoiceConnected) return 'connecting'
  if (quality === 'lost') return 'reconnecting'
  return quality === 'poor' || quality === 'excellent' ? quality : 'good'
}
