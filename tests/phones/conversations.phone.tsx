import { expect, jest, test } from '@jest/globals'
import { fireEvent, screen, userEvent } from '@testing-library/react-native'
import { Keyboard } from 'react-native'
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

  // A finger on an address holds the message, too.
  await type('Type a message...', 'www.example.com')
  await tap('Send')
  await see('www.example.com')
  await userEvent.longPress(screen.getByRole('link', { name: 'www.example.com' }), { duration: 600 })
  await tap('Copy')

  // People write on after "Send". In front of the gifts, their keyboard would hide the button that sends one.
  const hideKeyboard = jest.spyOn(Keyboard, 'dismiss')
  await tap('Send a gift')
  await see('Privilege')
  expect(hideKeyboard).toHaveBeenCalled()
  fireEvent.press(screen.getByLabelText('Close', { includeHiddenElements: true }))

  await changeState('background')
  await control.press('Cut', { person: 'ayse' })
  await control.press('Numbered messages', { person: 'ayse', from: 'can', count: 3, perSecond: 100 })
  await changeState('active')
  await see('3')

  await tap('Back')
  await seeNoMore('Type a message...')
  await see('Friend Request')
})
