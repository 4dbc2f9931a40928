import { expect, test } from 'vitest'
import { idOf } from '../people/samplePeople'
import { enterRoom, startForTwo } from '../room/visitor'

const room = 'Sekiz'

test('a room hears of couples, guardians and wins, but never of those who hide', async () => {
  const { server, ayse } = await startForTwo()
  const { press } = server.control
  const { news, send, socket } = await enterRoom(ayse, idOf(room))
  /** What the room was told since the last time. The answer comes after all of it; who is online follows at leisure. */
  const heard = async () => {
    await send('voice:join_room')
    return news.splice(0).filter(([event]) => /^(room:|game_)/.test(event))
  }
  await heard()

  await press('In a room', { room, person: 'can', way: 'enter' })
  await press('Guardian formed', { room, person: 'elif', for: 'deniz', relation: 'Sırdaş' })
  await press('Win in a game', { person: 'elif', game: 'Fruit Slots' })
  const [ayseHerself, canHimself] = [{ username: 'Ayşe' }, { username: 'Can' }]
  expect(await heard()).toMatchObject([
    ['room:user_joined', { user: canHimself }],
    ['room:cp_enter', { roomId: idOf(room), user: canHimself, partner: ayseHerself, relationLabel: 'Eş' }],
    ['room:guardian_formed', { roomId: idOf(room), relateName: 'Sırdaş', relateLevel: 7 }],
    ['game_win_world_notice', { gameId: 'fruit-slots', winnerName: 'Elif', coins: 5000 }],
  ])

  await press('Level of a couple', { person: 'leyla', with: 'nehir' })
  for (const person of ['leyla', 'nehir']) await press('In a room', { room, person, way: 'enter' })
  await press('Guardian formed', { room, person: 'leyla', for: 'nehir' })
  await press('Win in a game', { person: 'leyla' })
  const secret = await heard()
  expect(secret).toMatchObject([
    ['room:user_joined', { anonymousJoin: true }],
    ['room:user_joined', { user: { username: 'Nehir' } }],
    ['game_win_world_notice', { winnerName: 'Hidden User', winnerAvatar: null }],
  ])
  expect(JSON.stringify(secret)).not.toMatch(/leyla/i)
  socket.disconnect()
  await server.stop()
})
