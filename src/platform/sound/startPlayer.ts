import { createAudioPlayer } from 'expo-audio'

/** Waits for `ready`, then plays. `onOver` may come several times. Returns what silences it. */
export function startPlayer(uri: string, ready: Promise<void>, onOver: (isBroken: boolean) => void): () => void {
  // Otherwise an iPhone ends the sound of a room with it.
  const player = createAudioPlayer(uri, { keepAudioSessionActive: true })
  let hasBegun = false
  player.addListener('playbackStatusUpdate', ({ playing, timeControlStatus, didJustFinish, error }) => {
    hasBegun ||= playing
    // So an iPhone leaves it when the headphones go.
    const isLeft = hasBegun && timeControlStatus === 'paused'
    if (didJustFinish || error || isLeft) onOver(Boolean(error))
  })
  let isSilenced = false
  ready.then(() => isSilenced || player.play()).catch(() => onOver(true))
  return () => {
    if (isSilenced) return
    isSilenced = true
    player.remove()
    player.release()
  }
}
