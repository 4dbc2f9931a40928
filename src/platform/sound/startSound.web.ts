import type { StartSound } from './startSound.types'

export const startSound: StartSound = (url, onOver) => {
  const sound = new Audio(url)
  sound.onended = () => onOver(false)
  sound.onerror = () => onOver(true)
  sound.play().catch(() => onOver(true))
  return () => sound.pause()
}
