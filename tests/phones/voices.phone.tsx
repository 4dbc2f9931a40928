import { expect, test } from '@jest/globals'
import { Platform } from 'react-native'
import {
  changeState,
  control,
  getUp,
  openApp,
  openSockets,
  phone,
  see,
  seeNoMore,
  signIn,
  takeFaults,
  tap,
  until,
} from './phone'

const [listening, speaking] = Platform.select({
  android: [
    { playing: 'media', sound: { mode: 'normal' } },
    // Or the volume keys would change something else.
    { playing: 'voiceCommunication', sound: { mode: 'inCommunication', isOnSpeaker: true } },
  ],
  default: [{ sound: { category: 'playback' } }, { sound: { category: 'playAndRecord' } }],
})

test('with nobody to be heard the room keeps the app awake, and a line that broke all the same comes back unseen', async () => {
  await control.press('Open a room', { name: 'Boş Oda', country: 'Turkey', isPinned: true })
  await openApp()
  await signIn('ayse')
  await tap('Boş Oda')
  await until(() => expect(phone).toMatchObject({ voices: 1, playing: 'media' }))
  expect(phone.loudness.size).toBe(0)

  await changeState('background')
  await control.press('Line gone', { person: 'ayse', seconds: 2 })
  await until(() => expect(phone.voices).toBe(0))
  expect(phone.playing).toBe('media')
  await changeState('active')
  await until(() => expect(phone.voices).toBe(1))
  // They tell of the broken line.
  takeFaults()
  await tap('exit')
  await tap('Exit')
  await seeNoMore('chat')
})

test('whoever sits down while voice still connects speaks over one connection, and listens again afterwards', async () => {
  await control.press('Voice needs time', { seconds: 4 })
  await tap('Boş Oda')
  await tap('Seat 5')
  await until(() => expect(phone.microphones.size).toBe(1))
  await until(() => expect(phone).toMatchObject({ voices: 1, ...speaking }))
  expect([...openSockets].filter(({ url }) => url.includes('/rtc'))).toHaveLength(1)
  // As chosen in the room's menu.
  const [microphone] = phone.microphones
  expect(microphone?.getConstraints()).toMatchObject({ noiseSuppression: true })

  const { useRoom } = require('@/features/visit/useRoom')
  await until(() => expect(useRoom.getState().mic.track).toBe('live'))
  await tap('Mute')
  await until(() => expect(phone.microphones.size).toBe(0))
  // A muted iPhone shows nobody that it listens.
  await until(() => expect(phone).toMatchObject(Platform.OS === 'ios' ? listening : speaking))
  await getUp('Seat 5, Ayşe')
  await see('Seat 5')
  await until(() => expect(phone).toMatchObject(listening))
})

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))
/** Where the machine was busy, timers end before what has come meanwhile is heard. */
const rest = (ms: number) => pause(ms).then(() => pause(20))
const SILENT_AFTER_MS = 200
const countHeard = () => [...phone.heard.values()].filter((at) => Date.now() - at < SILENT_AFTER_MS).length

test('whoever sits down and gets up hears the others again at once', async () => {
  // Nobody speaks where nobody listens.
  await until(() => expect(phone.voices).toBe(1))
  for (const [seat, person] of ['can', 'emre'].entries()) {
    await control.press('In a room', { room: 'Boş Oda', person, way: 'sit', seat: seat + 1 })
    await control.press('Speak', { person, seconds: 600 })
  }
  await until(() => expect(countHeard()).toBe(2))

  await tap('Seat 5')
  await until(() => expect(phone.microphones.size).toBe(1))
  await rest(2000)
  expect(countHeard()).toBe(2)
  expect(phone).toMatchObject(speaking)

  await getUp('Seat 5, Ayşe')
  await rest(2000)
  expect(countHeard()).toBe(2)
  expect(phone).toMatchObject(listening)
})

test('behind the notice that somebody was removed, nothing tries to bring their voice back', async () => {
  await control.press('Break voice', { person: 'ayse' })
  await see('Reconnecting...')
  await control.press('Keep order', { room: 'Boş Oda', person: 'ayse', how: 'remove from the room' })
  await see('Removed from Room')
  const { useRoom } = require('@/features/visit/useRoom')
  expect(useRoom.getState().voice).toMatchObject({ state: 'off', outage: null })
  await tap('OK')
  await seeNoMore('chat')
})
