/*
 * Drives the shared video of one room as its host and a guest, and checks the answers and the news
 * that reach them. The helpers read the host's news, so a change counts only once the room has
 * heard of it. The tests cover the order of the queue, who may steer, what latecomers get and what
 * happens when the last controller leaves.
 */
import { YTState } from '@protocol/roomMedia'
import { beforeEach, expect, test } from 'vitest'
import type { RunningServer } from '../../startServer'
import { enterRoom, type Guest, startWithRoom, type Visitor } from '../visitor'

const { PLAYING, PAUSED } = YTState
let server: RunningServer
/**
 * Empty until beforeEach has filled them.
 */
let [ayse, can] = [] as unknown as [Visitor, Visitor]
let [host, guest] = [] as unknown as [Guest, Guest]
let roomId = ''

beforeEach(async () => {
  ;({ server, ayse, can, roomId } = await startWithRoom('Sinema', 9))
  host = await enterRoom(ayse, roomId)
  guest = await enterRoom(can, roomId)
  return () => server.stop()
})

const seen = () => host.about('video:updated')
const lastSeen = () => seen().at(-1)
const lists = () => host.about('video:queue_updated').at(-1)

test('the first video plays at once, the next ones in turn, each from its start', async () => {
  await host.send('video:enqueue', { vid: 'yuvo-rocket' })
  await host.send('video:enqueue', { vid: 'yuvo-guitar' })
  await guest.send('video:recommend', { vid: 'yuvo-dragon' })
  // Nobody's own player has loaded it yet.
  expect(lastSeen()).toMatchObject({ vid: 'yuvo-rocket', playStatus: PLAYING, openedBy: ayse.id, fromUid: '' })
  const [idea] = lists()?.pending ?? []
  expect(idea).toMatchObject({ title: 'The dragon who feared heights', byNick: 'Can' })

  await host.send('video:recommend_respond', { id: idea?.id, accept: true })
  // The rocket isn't listed: it opened at once and never waited. The accepted suggestion goes
  // behind the guitar and keeps Can's name.
  expect(lists()).toMatchObject({ queue: [{ vid: 'yuvo-guitar' }, { vid: 'yuvo-dragon', byNick: 'Can' }], pending: [] })
  await host.send('video:seek', { second: 40 })
  await host.send('video:next')
  expect(lastSeen()).toMatchObject({ vid: 'yuvo-guitar', openedBy: ayse.id })
  // The 40 seconds belong to the rocket and must not carry over to the guitar.
  expect(lastSeen()?.second).toBeLessThan(1)
  await host.send('video:next')
  await host.send('video:next')
  // The second 'next' opens the dragon, owned by Ayse who accepted it; the third finds the queue
  // empty and stops. Hence the last but one.
  expect(seen().at(-2)).toMatchObject({ vid: 'yuvo-dragon', openedBy: ayse.id })
  expect(lastSeen()).toMatchObject({ stopped: true })
})

test('only its controllers move a video, and who comes late hears where it is', async () => {
  await host.send('video:enqueue', { vid: 'yuvo-rocket' })
  const refusals = [
    await guest.send('video:seek', { second: 9 }),
    await host.send('video:seek', { second: 'soon' }),
    await host.send('video:enqueue', { vid: '../../x' }),
  ]
  // The guest fails by role, the host by value: 'soon' is no number, and '../../x' has neither the
  // length nor the characters of a video's id.
  expect(refusals.map(({ code }) => code)).toEqual(['ERROR_PERMISSION', 'VALIDATION_ERROR', 'VALIDATION_ERROR'])
  await host.send('video:seek', { second: 30 })
  await host.send('video:pause', { second: 30 })
  expect(lastSeen()).toMatchObject({ playStatus: PAUSED, fromUid: ayse.id })

  const asked = Date.now()
  const late = await enterRoom(can, roomId)
  const [state] = late.about('voice:room_state')
  expect(state).toMatchObject({ currentVideo: { vid: 'yuvo-rocket', playStatus: PAUSED }, videoQueue: null })
  // Pausing may keep a fraction that ran since the seek, such as 30.02, so only whole seconds are
  // compared.
  expect(Math.floor(state?.currentVideo?.second ?? 0)).toBe(30)
  // The time is taken on entering, not at the pause; apps set their clocks by it.
  expect(state?.currentVideo?.serverTs).toBeGreaterThanOrEqual(asked)
})

test('a video that nobody could end any more stops, and whoever missed it hears so', async () => {
  await host.send('video:enqueue', { vid: 'yuvo-rocket' })
  await ayse.leave(roomId)
  // Can is neither host nor admin, so nobody is left to take the video over.
  await expect.poll(() => guest.about('video:updated')).toMatchObject([{}, { stopped: true }])
  await guest.send('video:resync')
  expect(guest.about('video:updated')).toMatchObject([{}, {}, { stopped: true }])
})
