import { test } from '@jest/globals'
import { openApp, phone, see, signIn, tap } from './phone'

test('after "Don\'t Allow" people read that the settings decide', async () => {
  phone.permissions.microphone = 'denied'
  await openApp()
  await signIn('ayse')
  await tap('On İki')
  await tap('Seat 12')
  await see('The app may not use your microphone. Allow it in the settings of your phone, then tap the microphone.')
})
