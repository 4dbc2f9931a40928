import { test } from '@jest/globals'
import { changeState, control, openApp, openMenu, see, seeNoMore, signIn, tap, type } from './phone'

test('a conversation opens, sends, gets what came while the phone was in a pocket, and leads back', async () => {
  await openApp()
  await signIn('ayse')
  await tap(/^Chat(,|$)/)
  await tap('Can')
  await see('Fark etmez, buradan yazarsın')
  await type('Type a message...', 'selam')
  await tap('Send')
  await see('selam')
  await see('sent')
  await openMenu('You: selam')
  await tap('Copy')

  await changeState('background')
  await control.press('Cut', { person: 'ayse' })
  await control.press('Numbered messages', { person: 'ayse', from: 'can', count: 3, perSecond: 100 })
  await changeState('active')
  await see('3')

  await tap('Back')
  await seeNoMore('Type a message...')
  await see('Friend Request')
})
