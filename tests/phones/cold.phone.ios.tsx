import { expect, test } from '@jest/globals'
import { openApp, phone, see } from './phone'

test('an app that was removed and installed again signs nobody in, though its secrets are still there', async () => {
  phone.secrets.set('accessToken', 'of the last owner').set('refreshToken', 'of the last owner')
  await openApp()
  await see('Log In')
  expect([...phone.secrets.keys()]).toEqual([])
})
