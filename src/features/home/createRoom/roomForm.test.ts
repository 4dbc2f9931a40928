import { expect, test } from 'vitest'
import { emptyRoomForm, type RoomForm, readRoomForm } from './roomForm'

const sent = { roomName: 'Café', roomTag: 'happy', isPublic: true, maxSeats: 8 }
const secret = { ...sent, isPublic: false }
const file = { uri: 'blob:1', name: 'a.gif', type: 'image/gif', size: 9, width: 2, height: 1 }
const crop = { x: 0, y: 0, w: 0.5, h: 1 }

test.each<[string, Partial<RoomForm>, outcome: string | object]>([
  ['a name between blanks', { name: ' Café ' }, sent],
  ['only blanks', { name: '   ' }, 'room.createValidationName'],
  ['two letters between blanks', { name: ' ab ' }, 'room.createValidationMin'],
  ['fifty letters', { name: 'a'.repeat(50) }, { ...sent, roomName: 'a'.repeat(50) }],
  ['one more', { name: 'a'.repeat(51) }, 'room.createValidationMax'],
  ['private without a password', { isPublic: false, password: '    ' }, 'room.createValidationPassword'],
  ['three letters between blanks', { isPublic: false, password: ' abc ' }, 'room.createValidationPasswordMin'],
  ['a blank within the password', { isPublic: false, password: ' a bc ' }, { ...secret, password: 'a bc' }],
  ['public after all', { password: 'abcd' }, sent],
  ['a moving cover', { cover: { file, crop } }, { ...sent, cover: file, coverCrop: crop }],
  ['several faults: the first', { name: '', isPublic: false }, 'room.createValidationName'],
])('%s', (_name, answers, outcome) =>
  expect(readRoomForm({ ...emptyRoomForm, name: 'Café', ...answers })).toEqual(outcome),
)
