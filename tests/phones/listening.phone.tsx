import { expect, test } from '@jest/globals'
import { control, openApp, phone, see, signIn, tap, until } from './phone'

const hear = (words: string | RegExp) => until(() => expect(phone.said).toContainEqual(expect.stringMatching(words)))

test('whoever listens to the screen hears why a form was refused, a toast, and what is said in a room', async () => {
  await openApp()
  await signIn('ayse')
  await see('On İki')
  const { go, navigationRef } = require('@/core/pages/navigation')
  go('ChangePassword')
  await tap('Update Password')
  await tap('OK')
  await hear('Please enter your current password.')

  navigationRef.goBack()
  await control.press('Three notifications from one person', { person: 'ayse', from: 'mert' })
  await hear(/Mert/)

  await tap('On İki')
  await see('chat')
  await control.press('Write in a room', { person: 'elif', room: 'On İki', message: 'Kahve?' })
  await hear('Elif: Kahve?')
})
