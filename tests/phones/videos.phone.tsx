import { expect, jest, test } from '@jest/globals'
import { act, screen } from '@testing-library/react-native'
import { Platform, StyleSheet } from 'react-native'
import type { ReactTestInstance } from 'react-test-renderer'
import { control, openApp, phone, see, seeNoMore, signIn, tap, until } from './phone'

test('a video on the whole screen, a notice above it, and back', async () => {
  await openApp()
  await signIn('zeynep')
  await tap(/^Chat(,|$)/)
  await tap('Ayşe')
  await tap('You: Play video')
  await see('You: Pause')
  await tap('Whole screen')
  await see('Position in the video')
  expect(phone.isLit()).toBe(true)
  await tap('Pause')
  expect(phone.isLit()).toBe(false)
  void require('@/ui/sheets/dialog').dialog.tell({ title: 'Your gift has arrived' })
  await see('Your gift has arrived')
  await tap('OK')
  await tap('Close')
  await seeNoMore('Position in the video')
  await see('You: Play video')
})

test('the video of a room plays on while people look at other pages', async () => {
  await tap('Back')
  await tap('Home')
  await tap('On İki')
  await see('exit')
  // A film that begins closes the microphone. One that opened only then would start the player, too.
  const { useRoom } = require('@/features/visit/useRoom')
  await until(() => expect(useRoom.getState().mic.track).toBe('live'))
  await control.press('Open a video', { room: 'On İki', video: 'A slow walk across Mars' })
  await see('Controls')
  // The sound of a gift would halt it.
  expect(require('@/ui/pictures/filmSound').areFilmsSilent.get()).toBe(Platform.OS === 'android')
  const player = () => screen.UNSAFE_getByProps({ hasAddress: true })
  const before = player()
  await tap('exit')
  await tap('Minimize')
  await see('Return to room')
  // Nor can a screen reader get there.
  await seeNoMore('Controls')
  expect(player()).toBe(before)
  // An iPhone ends web pages that aren't displayed, as if they had never been there.
  for (let view: ReactTestInstance | null = before; view; view = view.parent) {
    expect(StyleSheet.flatten(view.props.style)?.display).not.toBe('none')
  }

  // For want of memory, phones end pages as well.
  await act(async () => before.props.onGone())
  expect(player()).not.toBe(before)
})

test('whoever has looked for another video finds that of the room playing', async () => {
  await tap('Return to room')
  const { roomLayers } = require('@/features/visit/roomLayers')
  const { keepPlayerInLine, setVideoPlayer } = require('@/features/room/media/video/videoPlayer')
  const play = jest.fn()
  const nothing = () => {}
  await act(async () => setVideoPlayer({ load: nothing, seekTo: nothing, pause: nothing, stop: nothing, play }))
  await act(async () => keepPlayerInLine(1))
  // The way back looks after it, too.
  await new Promise((resolve) => setTimeout(resolve, 700))
  await act(async () => roomLayers.open('videoBrowse', { mode: 'play' }))
  await see('YouTube')
  // One that they try out there halts the room's.
  await act(async () => keepPlayerInLine(2))
  play.mockClear()
  await act(async () => roomLayers.close('videoBrowse'))
  await until(() => expect(play).toHaveBeenCalled())
})
