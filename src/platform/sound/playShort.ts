import { Platform } from 'react-native'
import type { PlayShort, WarmSounds } from './playShort.types'
import { soundBeside } from './soundBeside'
import { startPlayer } from './startPlayer'

/** Android would interrupt all other sound. iPhones would take the microphone from a room. */
const ready = () => (Platform.OS === 'android' ? soundBeside() : Promise.resolve())

export const playShort: PlayShort = (uri, onEnd) => {
  const stop = startPlayer(uri, ready(), () => {
    stop()
    onEnd()
  })
  return stop
}

/** They lie in the app. */
export const warmSounds: WarmSounds = () => {}
