import { createAudioPlayer } from 'expo-audio'
import { soundBeside } from './soundBeside'
import type { StartSound } from './startSound.types'

export const startSound: StartSound = (url, onOver) => {
  // Otherwise an iPhone ends the sound of a room with it.
  const player = createAudioPlayer(url, { keepAudioSessionActive: true })
  player.addListener('playbackStatusUpdate', ({ didJustFinish, error }) => {
    if (didJustFinish || error) onOver(Boolean(error))
  })
  let isSilenced = false
  soundBeside()
    .then(() => isSilenced || player.play())
    .catch(() => onOver(true))
  return () => {
    isSilenced = true
    player.remove()
    player.release()
  }
}
