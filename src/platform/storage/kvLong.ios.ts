import AsyncStorage from '@react-native-async-storage/async-storage'
import type { Kv } from './kv.types'

/** Own names: after a write here, the text's plain name is removed from this very store. */
const named = (key: string) => `long:${key}`

/** Long texts. Not as files: an app may share its folder with others on the phone. iPhones set this store no limit. */
export const kvLong: Kv = {
  get: (key) => AsyncStorage.getItem(named(key)),
  set: (pairs) => AsyncStorage.multiSet(Object.entries(pairs).map(([key, text]) => [named(key), text])),
  remove: (...keys) => AsyncStorage.multiRemove(keys.map(named)),
  async removeAll(start) {
    const keys = await AsyncStorage.getAllKeys()
    await AsyncStorage.multiRemove(keys.filter((key) => key.startsWith(named(start))))
  },
}
