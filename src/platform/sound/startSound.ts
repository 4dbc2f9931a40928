import { AppState } from 'react-native'
import { keepAwake } from '../screen/keepAwake'
import { soundBeside } from './soundBeside'
import { startPlayer } from './startPlayer'
import type { StartSound } from './startSound.types'

/**
 * Whoever listens touches nothing: the screen stays on. In the pocket a sound would rest, and go on by itself when people
 * come back, be it hours later.
 */
export const startSound: StartSound = (url, onOver) => {
  const silence = startPlayer(url, soundBeside(), onOver)
  const leaving = AppState.addEventListener('change', (state) => state === 'background' && onOver(false))
  keepAwake('clip', true)
  return () => {
    leaving.remove()
    silence()
    keepAwake('clip', false)
  }
}
