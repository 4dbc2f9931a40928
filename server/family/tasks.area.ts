import { onMessage } from '../chat/messages'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { onPresent } from '../room/onGift'
import { seatNumberOf } from '../room/seats/seats'
import { onTie } from '../users/ties'
import { familyOf } from './families'
import { count, sampleProgress, tasksOf } from './tasks'

const MINUTE = 60_000
const LOOK_MS = 1000

/** What people do in the app fills their family's tasks. */
export const area: Area = (service) => {
  const { clock, connections, db, route, seed } = service
  // The first family shows how one task lifts it: no sign-in has taken that away.
  seed('familyTasks', () => sampleProgress(['ayse', 'can', 'elif'].map(idOf), clock.now()))

  route('GET /family/tasks', ({ user: { _id } }) => {
    const { isOn } = db.familySettings
    const isOpen = isOn && familyOf(db, _id) !== undefined
    return { locked: !isOpen, tasksEnabled: isOn, tasks: isOpen ? tasksOf(service, _id) : [] }
  })

  connections.io.on('connection', ({ data }) => count(service, data.user._id, 'login'))
  onMessage(service, ({ from }) => count(service, from, 'friend_chat'))
  onPresent(service, ({ from, to }) => {
    count(service, from._id, 'send_gift')
    count(service, to._id, 'recv_gift')
  })
  onTie(service, ({ kind, by, other }) => {
    count(service, by._id, kind === 'friends' ? 'new_friend' : 'new_follow')
    count(service, other._id, kind === 'friends' ? 'new_friend' : 'new_fan')
  })

  /** Whoever is in a room when a minute is over has been there for it. */
  function countMinutes(minutes: number): void {
    for (const userId of new Set(connections.all().map(({ data }): string => data.user._id))) {
      // A new day may have begun meanwhile.
      count(service, userId, 'login')
      const room = [...db.rooms.values()].find(({ people }) => people.has(userId))
      if (!room) continue
      const isSeated = seatNumberOf(room, userId) > 0
      if (isSeated) count(service, userId, 'on_mic', minutes)
      if (room.host._id === userId) count(service, userId, 'live_stream', minutes)
      else if (!isSeated) count(service, userId, 'watch', minutes)
    }
  }

  // No job of the clock: the operator moves it back, too.
  let counted = clock.now()
  clock.every(LOOK_MS, () => {
    const minutes = Math.floor((clock.now() - counted) / MINUTE)
    if (minutes === 0) return
    counted = clock.now()
    if (minutes > 0) countMinutes(minutes)
  })
}
