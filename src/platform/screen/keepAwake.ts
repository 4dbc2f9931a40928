import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'
import type { KeepAwake } from './keepAwake.types'

export const keepAwake: KeepAwake = (who, isOn) => {
  const change = isOn ? activateKeepAwakeAsync(who) : deactivateKeepAwake(who)
  change.catch(() => {})
}
