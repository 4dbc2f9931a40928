import { expect, jest, test } from '@jest/globals'
import notices, { EventType } from 'react-native-notify-kit'
import {
  changeCall,
  changeNetwork,
  changeState,
  control,
  hideKeyboard,
  openApp,
  phone,
  pressBack,
  see,
  seeNoMore,
  signIn,
  sockets,
  submit,
  tap,
  tapUntilSeen,
  until,
} from './phone'

const MICROPHONE = 'android.permission.RECORD_AUDIO'
const notice = () => jest.mocked(notices.displayNotification).mock.lastCall?.[0]
const PLAYS = 2
const PLAYS_AND_LISTENS = [2, 128]

test('whoever only listens is not asked for a microphone', async () => {
  await openApp()
  await signIn('ayse')
  await tap('On İki')
  await until(() => expect(phone.voices).toBe(1))
  expect(phone.asked).toEqual([])
  expect(notice()).toMatchObject({ title: 'On İki', android: { foregroundServiceTypes: [PLAYS] } })
})

test('refused three times and allowed in the settings, the microphone opens at a tap, and stays open on the next seat', async () => {
  phone.permissions[MICROPHONE] = 'denied'
  for (const button of ['Seat 12', 'Reconnect', 'Reconnect']) {
    await tapUntilSeen(button, 'Microphone')
    await tap('OK')
    await seeNoMore('Microphone')
  }
  await changeState('background')
  phone.permissions[MICROPHONE] = 'granted'
  await changeState('active')
  await tapUntilSeen('Reconnect', 'Mute')
  expect(phone.microphones.size).toBe(1)
  await tapUntilSeen('Seat 11', 'Seat 11, Ayşe')
  expect(phone.microphones.size).toBe(1)
  await until(() => expect(notice()?.android?.foregroundServiceTypes).toEqual(PLAYS_AND_LISTENS))
})

test('a phone call takes the microphone, and gives it back as it was', async () => {
  await changeCall(true)
  await until(() => expect(phone.microphones.size).toBe(0))
  await changeCall(false)
  await until(() => expect(phone.microphones.size).toBe(1))

  await tapUntilSeen('Mute', 'Unmute')
  await until(() => expect(phone.microphones.size).toBe(0))
  await changeCall(true)
  await changeCall(false)
  // By then it would be open.
  await new Promise((resolve) => setTimeout(resolve, 1000))
  expect(phone.microphones.size).toBe(0)
  await tapUntilSeen('Unmute', 'Mute')
  await until(() => expect(phone.microphones.size).toBe(1))
})

test('an hour in the pocket and a new network later, they still sit in the room', async () => {
  await changeState('background')
  await control.press('Move the clock', { minutes: 60 })
  await control.press('Access token expires now', { person: 'ayse' })
  await changeState('active')
  const before = sockets.length
  await changeNetwork('cellular')
  // Voices alone look for a new way, once.
  const expectOneReconnect = () => expect(sockets.slice(before)).toEqual([expect.stringContaining('/rtc/')])
  await until(expectOneReconnect)
  await tap('chat')
  await submit('Type a message...', 'Buradayım')
  await seeNoMore('Type a message...')
  await see('Buradayım')
  expectOneReconnect()
  await see('Seat 11, Ayşe')
})

test('the back key closes sheet and keyboard before the room becomes a bubble, and asks before the app ends', async () => {
  await tap('exit')
  await see('Minimize')
  await pressBack()
  await seeNoMore('Minimize')
  await tap('chat')
  await see('Type a message...')
  await hideKeyboard()
  await seeNoMore('Type a message...')
  await pressBack()
  await see('Return to room')
  await until(() => expect(phone.question?.title).toBe('Keep voice running in the background'))
  await pressBack()
  await until(() => expect(phone.question?.title).toBe('Exit App'))
})

test('the notice leads back into the room, and out of it', async () => {
  const press = jest.mocked(notices.onBackgroundEvent).mock.lastCall?.[0]
  const notification = { id: notice()?.id }
  await press?.({ type: EventType.PRESS, detail: { notification } })
  await see('chat')
  await press?.({ type: EventType.ACTION_PRESS, detail: { notification, pressAction: { id: 'leave' } } })
  await seeNoMore('chat')
  await until(() => expect(phone).toMatchObject({ isAwake: false, voices: 0 }))
  await until(() => expect(notices.stopForegroundService).toHaveBeenCalledTimes(1))
  expect(phone.microphones.size).toBe(0)
})

test('whoever ends the app leaves the room with it', async () => {
  await tap('On İki')
  await tapUntilSeen('Seat 11', 'Mute')
  await pressBack()
  await see('Return to room')
  await pressBack()
  await until(() => expect(phone.question?.title).toBe('Exit App'))
  phone.question?.press('Exit')
  await until(() => expect(phone).toMatchObject({ hasEnded: true, isAwake: false, voices: 0 }))
  expect(phone.microphones.size).toBe(0)
})
