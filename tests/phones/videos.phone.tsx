import { test } from '@jest/globals'
import { openApp, see, seeNoMore, signIn, tap } from './phone'

test('a video on the whole screen, a notice above it, and back', async () => {
  await openApp()
  await signIn('zeynep')
  await tap('Chat')
  await tap('Ayşe')
  await see('Play video')
  await tap('Play video')
  await see('Pause')
  await tap('Whole screen')
  await see('Position in the video')
  void require('@/ui/sheets/dialog').dialog.tell({ title: 'Your gift has arrived' })
  await see('Your gift has arrived')
  await tap('OK')
  await tap('Close')
  await seeNoMore('Position in the video')
  await see('Play video')
})
