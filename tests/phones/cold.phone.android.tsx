import { expect, jest, test } from '@jest/globals'
import { changeState, openApp, phone, pressBack, see, until } from './phone'

test('a tapped push message opens the app, and once its page', async () => {
  const { signIn } = require('@/features/auth/signIn')
  const { kv } = require('@/platform/storage/kv')
  const { navigationRef } = require('@/core/pages/navigation')
  const page = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.name
  await signIn('ayse@example.com', 'Yuvo1234')
  await kv.set({ pendingNavRoute: 'support' })

  await openApp()
  await until(() => expect(page()).toBe('SupportChat'))
  await pressBack()
  await see('Hot Rooms')
  await changeState('background')
  await changeState('active')
  expect(await kv.get('pendingNavRoute')).toBeNull()
  expect(page()).toBe('Home')
})

test('a phone whose safe has broken still keeps people signed in, and forgets them as they sign out', async () => {
  const { kv } = require('@/platform/storage/kv')
  await kv.set({ accessToken: 'first' })
  const keeping = jest.spyOn(phone.secrets, 'set').mockImplementation(() => {
    throw new Error('Could not encrypt the value')
  })
  require('@react-native-async-storage/async-storage').setItem.mockRejectedValueOnce(new Error('disk full'))
  await expect(kv.set({ accessToken: 'too much' })).rejects.toThrow('disk full')
  expect(await kv.get('accessToken')).toBe('first')
  await kv.set({ accessToken: 'second' })
  expect([await kv.get('accessToken'), phone.secrets.get('accessToken')]).toEqual(['second', undefined])

  keeping.mockRestore()
  await kv.set({ accessToken: 'third' })
  expect(await kv.get('accessToken')).toBe('third')
  await kv.remove('accessToken')
  expect(await kv.get('accessToken')).toBeNull()
})

test('an update keeps people signed in whose safe has broken, and never brings their old secrets back', async () => {
  const keeping = jest.spyOn(phone.secrets, 'set').mockImplementation(() => {
    throw new Error('Could not encrypt the value')
  })
  await jest.isolateModulesAsync(async () => {
    const storage = require('@react-native-async-storage/async-storage')
    await storage.clear()
    await storage.setItem('accessToken', 'older')
    const { kv } = require('@/platform/storage/kv')
    expect([await kv.get('accessToken'), await storage.getItem('installed')]).toEqual(['older', '1'])
  })
  keeping.mockRestore()
})

test('where a full store could not note the first start, the next one leaves newer secrets alone', async () => {
  const newer = { accessToken: 'newer access', refreshToken: 'newer refresh' }
  await jest.isolateModulesAsync(async () => {
    const storage = require('@react-native-async-storage/async-storage')
    await storage.clear()
    await storage.setItem('accessToken', 'older')
    for (const [key, secret] of Object.entries(newer)) phone.secrets.set(key, secret)
    const { kv } = require('@/platform/storage/kv')
    expect([await kv.get('accessToken'), await kv.get('refreshToken')]).toEqual(Object.values(newer))
  })
})
