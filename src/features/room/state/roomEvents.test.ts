import type { LiveRoomServerEvents, RoomUser } from '@protocol/room'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { SystemLine } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { fakeRoomSocket } from '@/features/visit/line/fakeRoomSocket'
import { buildParticipant } from '@/features/visit/people/roomPeople'
import { roomEffects } from '@/features/visit/roomEffects'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { dialog } from '@/ui/sheets/dialog'
import { pressSeat } from './seatActions'
import './memberEvents.room'
import './moderationEvents.room'
import './reactionEvents.room'
import './roomEvents.room'
import './seatEvents.room'

vi.mock('@/core/pages/navigation', () => ({ navigationRef: { isReady: () => false } }))

const { taken } = vi.hoisted(() => ({ taken: [] as number[] }))
vi.mock('@/features/visit/loadRoom', () => ({ loadRoom: async () => {} }))
vi.mock('@/features/visit/roomsApi', () => ({ takeSeat: async (_room: string, seat: number) => void taken.push(seat) }))

const server = fakeRoomSocket()

const tell = <Name extends keyof LiveRoomServerEvents>(name: Name, data: Partial<LiveRoomServerEvents[Name]>) =>
  server.tell(name, data)

const me = { id: 'ayse', isInvisible: false }
const ayse: RoomUser = { _id: 'ayse', username: 'ayse', equippedCarUrl: 'own.svga' }
const can: RoomUser = { _id: 'can', username: 'can', equippedCarUrl: 'can.svga' }
const leyla: RoomUser = { ...can, _id: 'leyla', username: 'leyla', isInvisible: true, hiddenId: 48213 }
const sitting = (user: RoomUser) => buildParticipant(user, {}, null, me)

const said = ({ words }: SystemLine) => words.map((word) => (typeof word === 'string' ? word : word.name)).join('')
const lines = () => messagesStore.get().map((line) => said(line as SystemLine))

beforeEach(() => {
  vi.useFakeTimers()
  server.beginVisit()
  useRoom.setState({ phase: 'joined', me, mySeat: 1, seats: [sitting(ayse), sitting(can), sitting(leyla)] })
})
afterEach(() => {
  server.endVisit()
  vi.useRealTimers()
})

test('people who come are greeted, hidden ones without a name', () => {
  tell('room:user_joined', { user: can })
  tell('room:user_joined', { user: ayse })
  tell('room:user_joined', { user: leyla })
  tell('room:user_joined', { anonymousJoin: true, hiddenUser: { userId: 'x', hiddenId: 7 } })
  const hidden = ['Hidden User 48213 joined the room', 'A hidden user joined the room']
  expect(lines()).toEqual(['can joined the room', 'ayse joined the room', ...hidden])
  const senders = messagesStore.get().map((line) => (line as SystemLine).senderId)
  expect(senders).toEqual(['can', 'ayse', undefined, undefined])

  const cars: (string | null)[] = []
  const names: unknown[] = []
  roomEffects.take('car', ({ carUrl }) => cars.push(carUrl))()
  roomEffects.take('joined', ({ userId, username }) => names.push([userId, username]))()
  expect(cars).toEqual(['can.svga'])
  expect(names).toEqual([
    ['can', 'can'],
    ['ayse', 'ayse'],
    [undefined, 'Hidden User 48213'],
    ['x', ''],
  ])
})

test('those who go are named, unless they hide or can not be found', () => {
  tell('room:user_joined', { user: leyla })
  tell('room:user_joined', { user: { _id: 'arda', username: 'arda', disableFindMe: true } })
  messagesStore.set([])
  tell('room:user_left', { userId: 'leyla', username: 'leyla' })
  tell('room:user_left', { userId: 'arda' })
  tell('room:user_left', { userId: 'deniz', username: 'deniz' })
  tell('room:user_left', {})
  expect(lines()).toEqual(['Hidden User 48213 left the room', 'deniz left the room', 'Someone left the room'])
  expect(useRoom.getState()).toMatchObject({ seats: [{ id: 'ayse' }, { id: 'can' }, null], members: [] })
})

test('an edited announcement is told, a new name is not', () => {
  tell('room:updated', { updates: { announcement: ' ' } })
  tell('room:updated', { updates: { announcement: 'Hi' }, updatedBy: { username: 'can' } })
  tell('room:updated', { updates: { roomName: 'Sahne' } })
  expect(lines()).toEqual(['Room owner cleared the room announcement', 'can edited room announcement: Hi'])
})

test('who loses their seat to a smaller room hears of it three seconds later', () => {
  const notice = vi.spyOn(dialog, 'tell').mockResolvedValue()
  useRoom.setState({ mySeat: 3 })
  tell('voice:mic_mode_changed', { maxSeats: 2, kickedUserIds: ['ayse'] })
  expect(useRoom.getState()).toMatchObject({ seats: { length: 2 }, mySeat: 3 })
  vi.advanceTimersByTime(3000)
  expect(useRoom.getState().mySeat).toBeNull()
  expect(notice).toHaveBeenCalledWith(expect.objectContaining({ title: 'Seat Removed' }))
})

test('questions that have settled themselves go, and only who sat there was removed', () => {
  const asked = vi.spyOn(dialog, 'decide').mockReturnValue(new Promise<never>(() => {}))
  const areOver = () => asked.mock.calls.map(([{ until }]) => until?.aborted)
  const notice = vi.spyOn(dialog, 'tell').mockResolvedValue()
  useRoom.setState({ mySeat: null, seats: [null, sitting(can)], room: { host: 'ayse' } as never })
  server.tell('voice:mic_request', { user: leyla })
  tell('voice:seat_pending', { seatNumber: 1, user: ayse })
  server.tell('voice:seat_invitation', { seatNumber: 1 })
  expect(areOver()).toEqual([false, false])
  tell('room:user_left', { userId: 'leyla' })
  tell('voice:seat_pending_cleared', { seatNumber: 1 })
  server.tell('voice:kicked_from_seat', { userId: 'ayse' })
  expect([...areOver(), notice.mock.calls.length]).toEqual([true, true, 0])

  tell('room:seat_taken', { seatNumber: 1, user: ayse })
  tell('room:seat_left', { seatNumber: 1, userId: 'ayse', reason: 'kicked' })
  for (const _twice of [1, 2]) server.tell('voice:kicked_from_seat', { userId: 'ayse' })
  expect(notice).toHaveBeenCalledOnce()
})

test('whoever asks again and again leaves people time for a press, and others needn’t wait for them', async () => {
  const ask = vi.spyOn(dialog, 'decide').mockResolvedValue(false)
  useRoom.setState({ room: { host: 'ayse' } as never })
  for (const user of [leyla, leyla, can]) {
    server.tell('voice:mic_request', { user })
    await vi.advanceTimersByTimeAsync(0)
  }
  expect(ask).toHaveBeenCalledTimes(2)
  await vi.advanceTimersByTimeAsync(2999)
  expect(ask).toHaveBeenCalledTimes(2)
  await vi.advanceTimersByTimeAsync(1)
  expect(ask).toHaveBeenCalledTimes(3)
})

test('invitations that come while one is open follow one by one, without those that are over', async () => {
  let answer = (_isAccepted: null) => {}
  const decide = vi.spyOn(dialog, 'decide').mockImplementation(
    ({ until }) =>
      new Promise((resolve) => {
        answer = resolve
        if (until?.aborted) resolve(null)
      }),
  )
  const shown = () => decide.mock.calls.filter(([{ until }]) => !until?.aborted).length
  for (const seatNumber of [1, 2, 3, 4]) server.tell('voice:seat_invitation', { seatNumber })
  tell('voice:seat_pending_cleared', { seatNumber: 2 })
  await vi.advanceTimersByTimeAsync(5000)
  expect(shown()).toBe(1)
  for (const count of [2, 3]) {
    answer(null)
    await vi.advanceTimersByTimeAsync(2999)
    expect(shown()).toBe(count - 1)
    await vi.advanceTimersByTimeAsync(1)
    expect(shown()).toBe(count)
  }
})

test('a locked seat is open to whoever it is kept for', async () => {
  vi.spyOn(dialog, 'decide').mockResolvedValue(true)
  const notice = vi.spyOn(dialog, 'tell').mockResolvedValue()
  useRoomVisit.setState({ activeRoomId: 'room' })
  useRoom.setState({ mySeat: null, seats: [null, null, null] })
  for (const seatNumber of [1, 2, 3]) tell('voice:seat_lock_toggled', { seatNumber, isLocked: true })
  tell('voice:seat_pending', { seatNumber: 2, user: ayse })
  const shown = useRoom.getState().seats
  const press = (seatNumber: number) => pressSeat(seatNumber, shown[seatNumber - 1] ?? null)
  await press(1)
  expect(notice).toHaveBeenCalledWith(expect.objectContaining({ title: 'Seat Locked' }))
  await press(2)
  await vi.advanceTimersByTimeAsync(3000)
  // Of this one only the invitation has come.
  server.tell('voice:seat_invitation', { seatNumber: 3 })
  await vi.advanceTimersByTimeAsync(3000)
  expect(taken).toEqual([2, 3])

  // A second tap, before the seat shows who sits there.
  const question = vi.spyOn(dialog, 'ask').mockResolvedValue(true)
  tell('room:seat_taken', { seatNumber: 2, user: ayse })
  await press(2)
  expect(question).not.toHaveBeenCalled()
})

test('reactions show with their sender for a while', () => {
  const reactions = () => useRoom.getState().reactions
  tell('voice:emoji_reaction', { userId: 'ayse', emojiImageUrl: 'own.webp' })
  tell('voice:emoji_reaction', { userId: 'deniz', emojiImageUrl: 'x.webp' })
  tell('voice:emoji_reaction', { userId: 'can', game: 'dice', result: 7 })
  tell('voice:emoji_reaction', { userId: 'can', emojiImageUrl: 7 as unknown as string })
  expect(reactions()).toEqual({})

  tell('voice:emoji_reaction', { userId: 'can', emojiImageUrl: 'a.webp' })
  vi.advanceTimersByTime(2000)
  tell('voice:emoji_reaction', { userId: 'can', emojiImageUrl: 'b.webp' })
  const second = { can: { url: 'b.webp', personalEmojiId: null, ownerId: 'can' } }
  expect(reactions()).toEqual(second)
  // The first one ends only itself.
  vi.advanceTimersByTime(3499)
  expect(reactions()).toEqual(second)
  vi.advanceTimersByTime(1)
  expect(reactions()).toEqual({ can: null })
})

test('a dice rolls before the line tells its face, and a second throw has its whole time', () => {
  const roll = () => tell('voice:emoji_reaction', { userId: 'leyla', game: 'dice', result: 4 })
  const shown = () => useRoom.getState().reactions.leyla
  roll()
  vi.advanceTimersByTime(2499)
  expect(messagesStore.get()).toEqual([])
  roll()
  vi.advanceTimersByTime(1)
  expect(messagesStore.get()[0]).toMatchObject({ type: 'dice', diceInfo: { name: 'Hidden 48213', face: 4 } })
  vi.advanceTimersByTime(5498)
  expect(shown()).toEqual({ url: '', dice: 4 })
  vi.advanceTimersByTime(1)
  expect(shown()).toBeNull()
})
