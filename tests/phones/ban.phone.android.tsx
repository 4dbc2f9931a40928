import { expect, test } from '@jest/globals'
import { control, openApp, see, signIn, tap, until } from './phone'

test('once a ban of the phone is lifted, the app is live again', async () => {
  await openApp()
  await signIn('ayse')
  const { connection } = require('@/app/connection')
  const expectLive = () => until(() => expect(connection.getState().isConnected).toBe(true))
  await expectLive()
  await control.press('Ban device', { person: 'ayse' })
  // Before any call is refused, which would end the session.
  await control.press('Lift bans', { person: 'ayse' })
  await tap('OK')
  await see('Try Again')
  await tap('Try Again')
  await expectLive()
})
