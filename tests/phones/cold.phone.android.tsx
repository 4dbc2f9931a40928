import { expect, test } from '@jest/globals'
import { changeState, openApp, pressBack, see, until } from './phone'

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
