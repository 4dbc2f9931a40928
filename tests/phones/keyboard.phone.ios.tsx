import { expect, test } from '@jest/globals'
import { act, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter, Dimensions, Text } from 'react-native'
import { useIosKeyboardPad } from '@/platform/screen/keyboard'

const Foot = () => <Text>{`${useIosKeyboardPad()} points`}</Text>

/** `seen`: how much of it lies within the app's window. */
const tell = (event: string, height: number, seen = height, isEventFromThisApp = true) => {
  const endCoordinates = { height, screenY: Dimensions.get('window').height - seen }
  return act(async () => void DeviceEventEmitter.emit(event, { endCoordinates, isEventFromThisApp }))
}

test('what opens while the keyboard leaves makes no room for it', async () => {
  await tell('keyboardWillShow', 336)
  await tell('keyboardDidShow', 336)
  render(<Foot />)
  screen.getByText('336 points')
  screen.unmount()

  // A picker comes as soon as its field is pressed. The keyboard needs a quarter of a second to go.
  await tell('keyboardWillHide', 0)
  render(<Foot />)
  expect(screen.getByText('0 points')).toBeTruthy()
})

test('only what covers the window takes room: on an iPad with real keys, no more than a bar', async () => {
  render(<Foot />)
  await tell('keyboardWillShow', 398, 55)
  screen.getByText('55 points')
  await tell('keyboardWillShow', 398, -20)
  expect(screen.getByText('0 points')).toBeTruthy()
})

test('after a video in landscape, all of it takes room, though the window may still count as wide', async () => {
  const window = Dimensions.get('window')
  render(<Foot />)
  await act(async () => Dimensions.set({ window: { ...window, width: window.height, height: window.width } }))
  const endCoordinates = { height: 336, screenY: window.height - 336 }
  await act(async () => void DeviceEventEmitter.emit('keyboardWillShow', { endCoordinates, isEventFromThisApp: true }))
  expect(screen.getByText('336 points')).toBeTruthy()
  Dimensions.set({ window })
})

test("another app's keyboard, open as people come back, takes no room", async () => {
  await tell('keyboardWillHide', 0)
  render(<Foot />)
  await tell('keyboardWillShow', 336, 336, false)
  expect(screen.getByText('0 points')).toBeTruthy()
})
