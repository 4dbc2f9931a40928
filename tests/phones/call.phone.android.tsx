import { expect, test } from '@jest/globals'
import { changeCall, control, openApp, phone, signIn, tap, until } from './phone'

test('during a phone call the room is silent, and heard again afterwards', async () => {
  const expectVoices = (areHeard: boolean) =>
    until(() => {
      const volumes = [...phone.loudness.values()]
      expect(volumes.length).toBeGreaterThan(0)
      expect(volumes.every((volume) => volume > 0 === areHeard)).toBe(true)
    })

  await openApp()
  await signIn('ayse')
  await tap('On İki')
  await until(() => expect(phone.voices).toBe(1))
  await control.press('Simulated people', { countsPerSecond: 1 })
  await expectVoices(true)
  await changeCall(true)
  await expectVoices(false)
  await changeCall(false)
  await expectVoices(true)
})
