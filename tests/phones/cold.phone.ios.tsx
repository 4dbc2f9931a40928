import { expect, jest, test } from '@jest/globals'
import { openApp, phone, see } from './phone'

test('an app that was removed and installed again signs nobody in, though its secrets are still there', async () => {
  phone.secrets.set('accessToken', 'of the last owner').set('refreshToken', 'of the last owner')
  await openApp()
  await see('Log In')
  expect([...phone.secrets.keys()]).toEqual([])
})

test('an update keeps everybody signed in, though older versions had their secrets beside all else', async () => {
  await jest.isolateModulesAsync(async () => {
    const storage = require('@react-native-async-storage/async-storage')
    await storage.clear()
    await storage.multiSet(Object.entries({ accessToken: 'older access', refreshToken: 'older refresh' }))
    const { kv } = require('@/platform/storage/kv')
    expect(await kv.get('accessToken')).toBe('older access')
    expect(Object.fromEntries(phone.secrets)).toEqual({ accessToken: 'older access', refreshToken: 'older refresh' })
    expect(await storage.getAllKeys()).toEqual(['installed'])
  })
})
