import { expect, jest, test } from '@jest/globals'
import { Platform } from 'react-native'
import { changeState, control, openApp, phone, see, signIn, tap, tapUntilSeen, until } from './phone'

const mockCamera = { isOpen: false, close: (_result: object) => {} }
jest.mock('expo-image-picker', () => ({
  ...(jest.requireActual('expo-image-picker') as object),
  requestCameraPermissionsAsync: async () => ({ granted: true }),
  launchCameraAsync: () =>
    new Promise((resolve) => {
      Object.assign(mockCamera, { isOpen: true, close: resolve })
    }),
}))

const message = {
  async begin() {
    await tapUntilSeen('Record a voice message', 'Stop recording')
    await until(() => expect(phone.recordings.size).toBe(1))
  },
  end: () => tap('Stop recording'),
}
const video = {
  async begin() {
    void require('@/platform/pictures/pickMedia').pickMedia({ kinds: ['video'], maxSide: null, from: 'camera' })
    await until(() => expect(mockCamera.isOpen).toBe(true))
  },
  end: async () => mockCamera.close({ canceled: true, assets: null }),
}
/** An iPhone films within the app. On Android, another app does. */
const recorders = Platform.OS === 'ios' ? [message, video] : [message]

test('while somebody speaks or listens the screen stays on, and a clip ends in the pocket', async () => {
  await openApp()
  await signIn('ayse')
  await tap(/^Chat(,|$)/)
  await tap('Can')
  await message.begin()
  expect(phone.isAwake).toBe(true)
  const { playSound } = require('@/platform/sound/playSound')
  const play = () => new Promise((resolve) => playSound('https://example.com/clip.m4a', resolve))
  // Another clip doesn't end it.
  await play()
  await message.end()
  await tap('Delete')
  expect(phone.isAwake).toBe(false)

  const isOver = play()
  expect(phone.isAwake).toBe(true)
  await changeState('background')
  await isOver
  await changeState('active')
  expect(phone.isAwake).toBe(false)
  await tap('Back')
  await tap('Home')
  await tap('On İki')
})

test('a room and what is recorded beside it never hear each other', async () => {
  const voicesAre = (areHeard: boolean) =>
    until(() => {
      const volumes = [...phone.loudness.values()]
      expect(volumes.length).toBeGreaterThan(0)
      expect(volumes.every((volume) => volume > 0 === areHeard)).toBe(true)
    })

  await tap('Seat 12')
  await until(() => expect(phone.microphones.size).toBe(1))
  await control.press('Simulated people', { countsPerSecond: 1 })
  await voicesAre(true)
  await tap('exit')
  await tap('Minimize')

  await tap(/^Chat(,|$)/)
  await tap('Can')
  await see('Fark etmez, buradan yazarsın')
  const { mode } = phone.sound
  for (const { begin, end } of recorders) {
    await begin()
    expect(phone.microphones.size).toBe(0)
    await voicesAre(false)

    await end()
    await until(() => expect(phone.microphones.size).toBe(1))
    await voicesAre(true)
    expect(phone.recordings.size).toBe(0)
    expect(phone.sound.mode).toBe(mode)
  }

  // A clip that plays leaves the room's sound as it is.
  const sound = { ...phone.sound }
  const { playSound } = require('@/platform/sound/playSound')
  await new Promise((resolve) => playSound('https://example.com/clip.m4a', resolve))
  expect(phone.sound).toEqual(sound)
})
