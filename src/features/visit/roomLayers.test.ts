import { afterEach, expect, test, vi } from 'vitest'
import { type RoomEffects, roomEffects } from './roomEffects'
import { roomLayers } from './roomLayers'
import { addRoomState, useRoom } from './useRoom'
import { visit } from './visit'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

afterEach(() => visit.end())

const Component = () => null

test('sheets close from the top, and with the visit', () => {
  roomLayers.add({ id: 'strip', order: 10, when: () => true, Component })
  roomLayers.add({ id: 'gifts', order: 30, Component })
  roomLayers.add({ id: 'profile', order: 20, Component })
  roomLayers.open('unknown')
  roomLayers.open('strip')
  expect(roomLayers.closeTop()).toBe(false)

  roomLayers.open('gifts')
  roomLayers.open('profile')
  roomLayers.open('gifts')
  roomLayers.close('gifts')
  expect([roomLayers.closeTop(), roomLayers.closeTop()]).toEqual([true, false])

  roomLayers.open('gifts')
  visit.begin()
  expect(roomLayers.closeTop()).toBe(false)
})

test('a layer gets the effects that came before it, and none of the last room', () => {
  const bubbles: string[] = []
  const play = ({ emoji }: RoomEffects['bubble']) => bubbles.push(emoji)
  roomEffects.post('bubble', { emoji: 'old' })
  visit.begin()
  for (let i = 0; i < 25; i++) roomEffects.post('bubble', { emoji: `${i}` })
  const stop = roomEffects.take('bubble', play)
  roomEffects.post('bubble', { emoji: 'live' })
  expect([bubbles.length, bubbles[0], bubbles.at(-1)]).toEqual([21, '5', 'live'])

  stop()
  roomEffects.post('bubble', { emoji: 'waits' })
  expect(bubbles).toHaveLength(21)
})

test('every visit starts empty, with the fields of all areas', () => {
  const fields = { rocketLevel: 0 } as object
  addRoomState(fields)
  useRoom.setState({ rocketLevel: 3, mySeat: 4, phase: 'joined' } as object)
  visit.begin()
  expect(useRoom.getState()).toMatchObject({ rocketLevel: 0, mySeat: null, phase: 'loading' })
})
