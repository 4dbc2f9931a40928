import type { Service } from '../core/service'
import { musicOf } from '../room/media/music'
import type { Room } from '../room/rooms'
import type { VoiceServer } from './voiceServer'

const LOOKS_EVERY_MS = 700
const MOST_AT_ONCE = 2

/** Simulated people on open seats talk in turn, wherever somebody listens. */
export function letPeopleTalk({ bots, db }: Service, voice: VoiceServer): void {
  const isPlaying = (room: Room, userId: string) => musicOf(db, room).get(userId)?.isPlaying ?? false
  const speakersOf = (room: Room) =>
    room.seats.flatMap(({ userId = '', isMuted, isSeatMuted }) => {
      const isSilent = isMuted || isSeatMuted || db.crowd.get(userId)?.micBanned
      return db.crowd.has(userId) && !isSilent && !isPlaying(room, userId) ? userId : []
    })

  function goOn(room: Room) {
    const speakers = speakersOf(room)
    // Whoever has got up, or muted themselves, is heard no more.
    for (const id of voice.simulatedIn(room._id)) {
      if (!speakers.includes(id) && !isPlaying(room, id)) voice.remove(room._id, id)
    }
    const talkers = speakers.flatMap((id) => voice.talkerIn(room._id, id) ?? [])
    const quiet = talkers.filter((talker) => !talker.isTalking())
    const talking = talkers.length - quiet.length
    // Mostly one at a time; now and then somebody interrupts, and there are pauses.
    const chance = talking === 0 ? 0.75 : talking < MOST_AT_ONCE ? 0.08 : 0
    if (Math.random() < chance) quiet[Math.floor(Math.random() * quiet.length)]?.talk(1500 + Math.random() * 3500)
  }

  bots.add(
    () => LOOKS_EVERY_MS,
    () => {
      for (const room of db.rooms.values()) if (voice.rooms.get(room._id)?.hasListeners) goOn(room)
    },
  )
}
