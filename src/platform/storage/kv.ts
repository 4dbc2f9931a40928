import AsyncStorage from '@react-native-async-storage/async-storage'
import * as SecureStore from 'expo-secure-store'
import type { Kv } from './kv.types'
import { kvLong } from './kvLong'
import { withLongPlace } from './kvPlaces'

const secrets = ['accessToken', 'refreshToken']
// By default a locked iPhone can't read them, and a room in the pocket would sign out.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }

// iPhones keep secrets after the app is removed. The next owner of the phone must not inherit them.
const firstStart = (async () => {
  if (await AsyncStorage.getItem('installed')) return
  for (const key of secrets) await SecureStore.deleteItemAsync(key, options)
  await AsyncStorage.setItem('installed', '1')
})().catch(() => {})

/** The access token last in, first out: where it stands, the rest stands too. */
const accessTokenFirst = (a: string, b: string) => Number(b === 'accessToken') - Number(a === 'accessToken')

const remove: Kv['remove'] = async (...keys) => {
  await firstStart
  for (const key of keys.filter((key) => secrets.includes(key)).sort(accessTokenFirst)) {
    await SecureStore.deleteItemAsync(key, options)
  }
  const plain = keys.filter((key) => !secrets.includes(key))
  if (plain.length > 0) await AsyncStorage.multiRemove(plain)
}

const usual: Kv = {
  remove,

  async get(key) {
    if (!secrets.includes(key)) return AsyncStorage.getItem(key)
    await firstStart
    return SecureStore.getItemAsync(key, options)
  },

  async set(pairs) {
    await firstStart
    const plain = Object.entries(pairs).filter(([key]) => !secrets.includes(key))
    if (plain.length > 0) await AsyncStorage.multiSet(plain)
    const secret = Object.keys(pairs).filter((key) => secrets.includes(key))
    for (const key of secret.sort(accessTokenFirst).reverse()) {
      await SecureStore.setItemAsync(key, pairs[key] ?? '', options)
    }
  },

  async removeAll(start) {
    const keys = [...secrets, ...(await AsyncStorage.getAllKeys())]
    await remove(...keys.filter((key) => key.startsWith(start)))
  },
}

export const kv: Kv = withLongPlace(usual, kvLong)
