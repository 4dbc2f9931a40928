import { beforeEach, expect, test, vi } from 'vitest'
import { dropVisit, enterRoom, exitRoom, registerLeaveHandler, useRoomVisit } from './roomVisit'

const room = () => useRoomVisit.getState().activeRoomId

beforeEach(() => dropVisit())

/** A visit of room A, which takes until `left` or `failed` to leave. */
async function visitA() {
  await enterRoom('A')
  let left = () => {}
  let failed = () => {}
  const leave = vi.fn(
    () =>
      new Promise<void>((resolve, reject) => {
        left = resolve
        failed = reject
      }),
  )
  registerLeaveHandler(leave)
  return { leave, left: () => left(), failed: () => failed() }
}

test('another room opens once the present one is left, even if that fails', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { failed } = await visitA()
  const entered = enterRoom('B', 'Gece', 'cover.webp')
  expect(room()).toBe('A')
  failed()
  await entered
  expect(useRoomVisit.getState()).toEqual({
    isRoomActive: true,
    isMinimized: false,
    activeRoomId: 'B',
    backgroundRoom: { roomName: 'Gece', coverImage: 'cover.webp' },
  })
})

test.each<[string, () => unknown, string | null]>([
  ['an exit', exitRoom, null],
  ['the end of the session', dropVisit, null],
  ['a third room', () => enterRoom('C'), 'C'],
])('%s during a change of rooms wins, and the room is left once', async (_name, step, expected) => {
  const { leave, left } = await visitA()
  const waiting = [enterRoom('B'), step()]
  left()
  await Promise.all(waiting)
  expect(room()).toBe(expected)
  expect(leave).toHaveBeenCalledTimes(1)
})
