import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import type { KeepAwake } from './keepAwake.types'

const tag = 'room'

export const keepAwake: KeepAwake = (isOn) => {
  const change = isOn ? activateKeepAwakeAsync(tag) : deactivateKeepAwake(tag)
  change.catch(() => {})
}
