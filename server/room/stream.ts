import type { Socket } from 'socket.io'
import type { Service } from '../core/service'
import { anyOf, anyStanding, changeSeats, reactSomehow, saySomething, turnMicrophone } from './guests'
import { enterRoom, leaveRoom } from './places'
import type { Room } from './rooms'

/** Whoever sits on one of the first seats keeps it, and speaks now and then. */
const SPEAKERS = 10
const SPEAKERS_EVERY_MS = 200
const SPOKEN_LEVEL = 20
/** So many events go out before the apps are asked whether they have taken them. */
const BATCH = 25

type Act = (service: Service, room: Room) => void

const times = (count: number, act: Act) => Array<Act>(count).fill(act)

const onSeats = [
  ...times(10, (service, room) => changeSeats(service, room, SPEAKERS + 1)),
  ...times(25, turnMicrophone),
  ...times(15, reactSomehow),
]

/** What happens: everything, only what seats show, or people who come and go and turn their microphones. */
export const mixtures = ['everything', 'seats', 'people'] as const

/** A busy room, always with the same mixture of events. */
export function createStream(service: Service, room: Room, mixture: (typeof mixtures)[number] = 'everything') {
  const outside: string[] = []
  function comeOrGo() {
    const next = outside.pop()
    if (next) return enterRoom(service, room, next)
    const guest = anyStanding(service, room)
    if (!guest) return
    leaveRoom(service, room, guest)
    outside.push(guest)
  }
  const acts = {
    everything: [...onSeats, ...times(15, saySomething), ...times(35, comeOrGo)],
    seats: onSeats,
    people: [...times(30, turnMicrophone), ...times(10, comeOrGo)],
  }[mixture]
  let sent = 0
  // Steps that share no divisor with the length meet every act once, well mixed.
  const sendNext = () => acts[(sent++ * 37) % acts.length]?.(service, room)

  /** Without sound. */
  function changeSpeakers() {
    const { standIn } = service.voice
    const seated = room.seats.slice(0, SPEAKERS).flatMap(({ userId }) => userId ?? [])
    const guest = anyOf(seated.filter((id) => service.db.crowd.has(id)))
    const talker = guest ? standIn?.talkerIn(room._id, guest) : undefined
    for (const track of talker?.person.tracks.values() ?? []) track.loudest = SPOKEN_LEVEL
  }

  function every(ms: number, run: () => void): () => void {
    const timer = setInterval(run, ms)
    timer.unref()
    return () => clearInterval(timer)
  }

  return {
    /** Gives back how to end it. */
    start(perSecond: number): () => void {
      const began = performance.now()
      const before = sent
      const endEvents = every(5, () => {
        while (sent - before < ((performance.now() - began) * perSecond) / 1000) sendNext()
      })
      const endSpeakers = every(SPEAKERS_EVERY_MS, changeSpeakers)
      return () => {
        endEvents()
        endSpeakers()
      }
    },

    /** As fast as the apps in the room take them. */
    async send(events: number): Promise<void> {
      const endSpeakers = every(SPEAKERS_EVERY_MS, changeSpeakers)
      for (let left = events; left > 0; left -= BATCH) {
        for (let i = 0; i < Math.min(left, BATCH); i++) sendNext()
        await Promise.all(service.push.inRoom(room._id).map(caughtUp))
      }
      endSpeakers()
    },
  }
}

/** Apps answer a ping in its turn: after everything that came before it. The library keeps its way to send one to itself. */
function caughtUp({ conn }: Socket): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      conn.off('heartbeat', end)
      conn.off('close', end)
      resolve()
    }
    conn.on('heartbeat', end)
    conn.on('close', end)
    const pinging = conn as unknown as { sendPacket(type: 'ping'): void }
    pinging.sendPacket('ping')
  })
}
