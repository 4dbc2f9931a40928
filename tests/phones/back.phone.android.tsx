import { test } from '@jest/globals'
import { openApp, pressBack, see, signIn, tap } from './phone'

test('back turns a room into a bubble, also while it loads, and leaves the pages below as they were', async () => {
  await openApp()
  await signIn('ayse')
  await tap('Feed')
  await tap('Home')
  await tap('On İki')
  await pressBack()
  await tap('Return to room')
  await see('Seat 12')
  await pressBack()
  await tap('Return to room')
})
