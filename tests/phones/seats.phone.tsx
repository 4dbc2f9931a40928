import { expect, test } from '@jest/globals'
import { screen } from '@testing-library/react-native'
import { control, openApp, see, signIn, tap, until } from './phone'

const room = 'On İki'

/** Pictures that the phone moves within a moment. */
async function countMoving(): Promise<number> {
  // Lays out what is new.
  await see('AUDIO ON')
  const poses = () =>
    screen.root
      .findAll(({ type, props }) => typeof type === 'string' && props.jestAnimatedStyle)
      .map((view) => [view, JSON.stringify(view.props.jestAnimatedStyle.value)] as const)
  const before = new Map(poses())
  await new Promise((resolve) => setTimeout(resolve, 200))
  return poses().filter(([view, pose]) => before.has(view) && before.get(view) !== pose).length
}

test('where many sit, only what those wear who speak moves', async () => {
  await control.press('In a room', { room, person: 'emre', way: 'sit', seat: 8 })
  await openApp()
  await signIn('ayse')
  await tap(room)
  await until(() => expect(screen.getAllByLabelText(/^Seat 8, /)).toHaveLength(1))
  await until(async () => expect(await countMoving()).toBeGreaterThan(0))

  await control.press('All ranks sit down', { room })
  await until(() => expect(screen.getAllByLabelText(/^Seat 12/)).toHaveLength(1))
  await until(async () => expect(await countMoving()).toBe(0))

  await control.press('Speak', { person: 'emre', seconds: 10 })
  // On a slow phone some of the others have only just come.
  await until(async () => {
    const moving = await countMoving()
    expect(moving).toBeGreaterThan(0)
    expect(moving).toBeLessThan(20)
  })
})
