import AsyncStorage from '@react-native-async-storage/async-storage'
import * as SecureStore from 'expo-secure-store'
import { Platform } from 'react-native'
import type { Kv } from './kv.types'
import { kvLong } from './kvLong'
import { withLongPlace } from './kvPlaces'

const secrets = ['accessToken', 'refreshToken']
// By default a locked iPhone can't read them, and a room in the pocket would sign out.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK }

/**
 * iPhones keep secrets after the app is removed. The next owner of the phone must not inherit them. After an update, those
 * that an older version kept beside all else take their place.
 */
const firstStart = (async () => {
  if (await AsyncStorage.getItem('installed')) return
  for (const key of secrets) {
    const older = await AsyncStorage.getItem(key)
    // Androids remove them with the app. One that is there is newer: a full store couldn't note the first start.
    if (Platform.OS === 'android' && (await SecureStore.getItemAsync(key, options))) continue
    if (older) await SecureStore.setItemAsync(key, older, options)
    else await SecureStore.deleteItemAsync(key, options)
  }
  await AsyncStorage.setItem('installed', '1')
  await AsyncStorage.multiRemove(secrets)
})()
  // What an Android's broken safe doesn't take is read where it is. A later start would put it in place of newer ones.
  .catch(() => (Platform.OS === 'android' ? AsyncStorage.setItem('installed', '1') : undefined))
  .catch(() => {})

/** The access token last in, first out: where it stands, the rest stands too. */
const accessTokenFirst = (a: string, b: string) => Number(b === 'accessToken') - Number(a === 'accessToken')

const remove: Kv['remove'] = async (...keys) => {
  await firstStart
  for (const key of keys.filter((key) => secrets.includes(key)).sort(accessTokenFirst)) {
    await SecureStore.deleteItemAsync(key, options)
  }
  if (keys.length > 0) await AsyncStorage.multiRemove(keys)
}

/**
 * On some Androids the safe breaks, and stays so: nobody could sign in any more. There a secret lies beside all else, where other
 * apps can't read it either.
 */
async function keep(key: string, secret: string): Promise<void> {
  try {
    await SecureStore.setItemAsync(key, secret, options)
  } catch (error) {
    if (Platform.OS !== 'android') throw error
    // In this order: what can't be kept there either leaves the old one where it is.
    await AsyncStorage.setItem(key, secret)
    await SecureStore.deleteItemAsync(key, options)
  }
}

const usual: Kv = {
  remove,

  async get(key) {
    if (!secrets.includes(key)) return AsyncStorage.getItem(key)
    await firstStart
    return (await SecureStore.getItemAsync(key, options)) ?? AsyncStorage.getItem(key)
  },

  async set(pairs) {
    await firstStart
    const plain = Object.entries(pairs).filter(([key]) => !secrets.includes(key))
    if (plain.length > 0) await AsyncStorage.multiSet(plain)
    const secret = Object.keys(pairs).filter((key) => secrets.includes(key))
    for (const key of secret.sort(accessTokenFirst).reverse()) {
      await keep(key, pairs[key] ?? '')
    }
  },

  async removeAll(start) {
    const keys = [...secrets, ...(await AsyncStorage.getAllKeys())]
    await remove(...keys.filter((key) => key.startsWith(start)))
  },
}

export const kv: Kv = withLongPlace(usual, kvLong)
