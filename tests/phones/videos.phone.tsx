import { test } from '@jest/globals'
import { openApp, see, seeNoMore, signIn, tap } from './phone'

test('a video on the whole screen, and back', async () => {
  await openApp()
  await signIn('zeynep')
  await tap('Chat')
  await tap('Ayşe')
  await see('Play video')
  await tap('Play video')
  await see('Pause')
  await tap('Whole screen')
  await see('Position in the video')
  await tap('Close')
  await seeNoMore('Position in the video')
  await see('Play video')
})
