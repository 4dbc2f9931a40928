import { ApiError } from '@protocol/apiError'
import { expect, test } from 'vitest'
import { type JoinFailure, joinFailure } from './joinFailure'

const refused = (message: string, error?: string, status = 400) => new ApiError('refused', message, { error, status })
const lost = new ApiError('network', 'Failed to join room')

test.each<[string, unknown, boolean, JoinFailure]>([
  ['a wrong password', refused('No.', 'INVALID_PASSWORD'), false, 'password'],
  ['a password nobody gave', refused('', 'PASSWORD_REQUIRED', 403), false, 'password'],
  ['a password asked for in words', refused('Wrong PASSWORD'), false, 'password'],
  ['a password asked for by another code', refused('', 'ROOM_PASSWORD_NEEDED'), false, 'password'],
  ['a ban from the room', refused('Come back later.', 'REJOINING_NOT_ALLOWED'), false, 'notAllowed'],
  ['a status alone', refused('', undefined, 403), false, 'notAllowed'],
  ['a refusal in words', refused('You are not allowed to join.'), true, 'notAllowed'],
  ['a closed room', refused('This room is closed.', 'ROOM_CLOSED'), true, 'other'],
  ['no network at the door', lost, false, 'other'],
  ['no network for somebody inside', lost, true, 'nothing'],
  ['a proxy without an answer for somebody inside', new ApiError('network', '', { status: 502 }), true, 'nothing'],
  ['the end of the session', new ApiError('abandoned', ''), false, 'nothing'],
  ['a fault of ours', new TypeError('password of undefined'), false, 'other'],
])('%s', (_name, error, isRejoin, expected) => {
  expect(joinFailure(error, isRejoin)).toBe(expected)
})
