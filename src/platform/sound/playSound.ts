import { recoverIosRoomAudioAfterInAppMedia } from '../voice/interruptions'
import { startSound } from './startSound'

type End = (how?: { isBroken?: boolean; isFollowed?: boolean }) => void

let endCurrent: End | undefined

/**
 * Plays a short sound from an address. One at a time in the whole app: what played before ends. `onEnd` comes exactly
 * once, whatever ends it, with true when it couldn't be played. Returns what stops it.
 */
export function playSound(url: string, onEnd: (isBroken: boolean) => void): () => void {
  endCurrent?.({ isFollowed: true })
  const silence = startSound(url, (isBroken) => end({ isBroken }))
  const end: End = ({ isBroken = false, isFollowed } = {}) => {
    if (endCurrent !== end) return
    endCurrent = undefined
    silence()
    if (!isFollowed) recoverIosRoomAudioAfterInAppMedia()
    onEnd(isBroken)
  }
  endCurrent = end
  return () => end()
}
