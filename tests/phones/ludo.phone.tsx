import { expect, test } from '@jest/globals'
import { control, openApp, phone, see, signIn, tap, until } from './phone'

test('the screen stays on while somebody plays, also when they leave their room meanwhile', async () => {
  await openApp()
  // Android keeps the loudspeaker on after a sound.
  await require('@/features/games/ludo/sound/ludoSound').setSoundMuted(true)
  await signIn('ayse')
  await tap('On İki')
  await see('Seat 12')
  await tap('exit')
  await tap('Minimize')

  await tap('Games')
  await tap('Yuvo Ludo')
  await tap('Play')
  await until(() => control.press('Fill the table', { person: 'ayse' }))
  await see('Settings')
  await tap('Leave')
  await until(() => expect(phone).toMatchObject({ isAwake: true, voices: 0 }))
  await control.press('End the game', { person: 'ayse' })
  await until(() => expect(phone.isAwake).toBe(false))
})
