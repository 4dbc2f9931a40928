import { expect, test } from '@jest/globals'
import { changeCall, control, getUp, openApp, phone, signIn, tap, until } from './phone'

const expectVoices = (areHeard: boolean) =>
  until(() => {
    const volumes = [...phone.loudness.values()]
    expect(volumes.length).toBeGreaterThan(0)
    expect(volumes.every((volume) => volume > 0 === areHeard)).toBe(true)
  })

test('during a phone call the room is silent, and heard again afterwards', async () => {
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

  await tap('Turn Off Speaker')
  await expectVoices(false)
  await tap('Turn On Speaker')
  await expectVoices(true)
})

test('whoever sits down hears the others as in a call, or the volume keys would change something else', async () => {
  expect(phone.playing).toBe('media')
  phone.loudness.clear()
  await tap('Seat 12')
  await until(() => expect(phone.playing).toBe('voiceCommunication'))
  await expectVoices(true)
})

test('only whoever wears a Bluetooth headset is asked whether the app may find it', async () => {
  const question = 'android.permission.BLUETOOTH_CONNECT'
  expect(phone.asked).not.toContain(question)
  await getUp('Seat 12, Ayşe')
  await until(() => expect(phone.playing).toBe('media'))
  phone.inputs.push({ type: 'BluetoothSCO' })
  await tap('Seat 12')
  await until(() => expect(phone.asked).toContain(question))
})

test('whoever leaves while all voices begin anew leaves a phone that may sleep', async () => {
  await require('@/features/visit/roomVisit').exitRoom()
  const { audioDevice } = require('@/platform/voice/audioDevice')
  const ends: (() => void)[] = []
  audioDevice.onRenewal(() => new Promise<void>((resolve) => ends.push(resolve)))
  audioDevice.keepPlaying(true)
  await until(() => expect(phone.playing).not.toBe(null))
  await audioDevice.setSpeaking(true)
  audioDevice.keepPlaying(false)
  await audioDevice.setSpeaking(false)
  for (const end of ends) end()
  // Time for a silence that must not begin. The look after each test would find it.
  await new Promise((resolve) => setTimeout(resolve, 500))
})
