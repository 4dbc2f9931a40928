import { expect, test } from '@jest/globals'
import { act, fireEvent, screen } from '@testing-library/react-native'
import { Platform, StyleSheet } from 'react-native'
import { GestureDetector, type PanGesture, State } from 'react-native-gesture-handler'
import { fireGestureHandler } from 'react-native-gesture-handler/jest-utils'
import type { ReactTestInstance } from 'react-test-renderer'
import { openApp, phone, pressBack, see, seeNoMore, signIn, signInElsewhere, submit, tap, type, until } from './phone'

const minimize = Platform.select({
  android: pressBack,
  default: async () => {
    await tap('exit')
    await tap('Minimize')
  },
})

/** False where the text stands in something that isn't displayed: an iPhone would take that apart. */
const isKept = (text: string) => screen.getAllByText(text, { includeHiddenElements: true }).every(isDisplayed)

const isDisplayed = ({ props, parent }: ReactTestInstance): boolean =>
  StyleSheet.flatten(props.style)?.display !== 'none' && (parent === null || isDisplayed(parent))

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
  await type('Type a message...', 'Merhaba')
  const field = screen.getByPlaceholderText('Type a message...')
  act(() => {
    fireEvent(field, 'submitEditing')
    // In the same moment, an iPhone corrects the last word of what has been sent.
    if (Platform.OS === 'ios') fireEvent.changeText(field, 'Merhabalar')
  })
  // Only then the back key is free for the room.
  await seeNoMore('Type a message...')
  await see('Merhaba')
  pull('Merhaba')
  // The line itself, and its quote.
  await until(() => expect(screen.getAllByText('Merhaba')).toHaveLength(2))
  expect(screen.getByPlaceholderText('Type a message...').props.value).toBe('')
  await submit('Type a message...', 'Ben de')
  await seeNoMore('Type a message...')

  const isIphone = Platform.OS === 'ios'
  expect(isKept('On İki')).toBe(isIphone)
  await minimize()
  await see('Return to room')
  // Nor can a screen reader get there.
  await seeNoMore('Merhaba')
  expect(isKept('Merhaba')).toBe(isIphone)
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
