import { expect, test } from '@jest/globals'
import { control, openApp, phone, see, signIn, tap, tapUntilSeen, until } from './phone'

test('a room and a voice message beside it never hear each other', async () => {
  const voicesAre = (areHeard: boolean) =>
    until(() => {
      const volumes = [...phone.loudness.values()]
      expect(volumes.length).toBeGreaterThan(0)
      expect(volumes.every((volume) => volume > 0 === areHeard)).toBe(true)
    })

  await openApp()
  await signIn('ayse')
  await tap('On İki')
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
  await tapUntilSeen('Record a voice message', 'Stop recording')
  await until(() => expect(phone.recordings.size).toBe(1))
  expect(phone.microphones.size).toBe(0)
  await voicesAre(false)

  await tap('Stop recording')
  await until(() => expect(phone.microphones.size).toBe(1))
  await voicesAre(true)
  expect(phone.recordings.size).toBe(0)
  expect(phone.sound.mode).toBe(mode)

  // A clip that plays leaves the room's sound as it is.
  const sound = { ...phone.sound }
  const { playSound } = require('@/platform/sound/playSound')
  await new Promise((resolve) => playSound('https://example.com/clip.m4a', resolve))
  expect(phone.sound).toEqual(sound)
})
