import { expect, test } from '@jest/globals'
import { fireEvent, screen } from '@testing-library/react-native'
import { Platform } from 'react-native'
import { GestureDetector, type PanGesture, State } from 'react-native-gesture-handler'
import { fireGestureHandler } from 'react-native-gesture-handler/jest-utils'
import { openApp, phone, pressBack, see, seeNoMore, signIn, signInElsewhere, submit, tap, until } from './phone'

const minimize = Platform.select({
  android: pressBack,
  default: async () => {
    await tap('exit')
    await tap('Minimize')
  },
})

/** To the right, and lets go. */
function pull(text: string): void {
  let one = screen.getByText(text)
  fireEvent(one, 'startShouldSetResponderCapture')
  while (one.parent && one.type !== GestureDetector) one = one.parent
  const way = [State.BEGAN, State.ACTIVE, State.ACTIVE, State.END].map((state) => ({ state, translationX: 70 }))
  fireGestureHandler<PanGesture>(one.props.gesture, way)
}

test('from sign-in into a room, on a seat, behind a bubble, and out again', async () => {
  await openApp()
  await signIn('ayse')
  await tap('On İki')
  await until(() => expect(phone).toMatchObject({ isAwake: true, voices: 1 }))
  expect(phone.microphones.size).toBe(0)

  await tap('Seat 12')
  await until(() => expect(phone.microphones.size).toBe(1))
  await tap('chat')
  await submit('Type a message...', 'Merhaba')
  // Only then the back key is free for the room.
  await seeNoMore('Type a message...')
  await see('Merhaba')
  pull('Merhaba')
  // The line itself, and its quote.
  await until(() => expect(screen.getAllByText('Merhaba')).toHaveLength(2))
  await submit('Type a message...', 'Ben de')
  await seeNoMore('Type a message...')

  await minimize()
  await tap('Return to room')
  await tap('exit')
  await tap('Exit')
  await seeNoMore('Seat 11')
  await until(() => expect(phone).toMatchObject({ isAwake: false, voices: 0 }))
  expect(phone.microphones.size).toBe(0)

  await signInElsewhere('ayse')
  await see('Signed in on another device')
  await tap('OK')
  await see('Log In')
})
