/*
 * Creates the rocket tables and connects the state request, the reward claim and gifts to the
 * rocket functions.
 */
import type { Area } from '../../core/service'
import { onGift } from '../onGift'
import { findRoom } from '../rooms'
import { rocketState } from './rocket'
import { claimReward, fuel } from './rocketLaunches'

/** What is given in a room fuels its rocket. */
export const area: Area = (service) => {
  const { db, route, seed } = service
  seed('rockets', () => new Map())
  seed('rocketLaunches', () => new Map())
  seed('rocketRewards', () => ({ isOn: true }))

  route('GET /voice/rooms/:roomId/rocket', ({ params }) => rocketState(service, findRoom(db, params.roomId)))
  route('POST /voice/rooms/:roomId/rocket/claim', ({ user, params, body }) =>
    claimReward(service, findRoom(db, params.roomId), user._id, body.launchId),
  )
  // Each diamond of a gift counts as one coin of fuel, credited to the giver.
  onGift(service, ({ room, from, diamonds }) => fuel(service, room, from, diamonds))
}
