import { createMusician, type Musician } from '../../art/sounds/musician'
import { songList } from '../../art/sounds/songs'
import { refuse } from '../../core/refuse'
import type { Area } from '../../core/service'
import { namedRooms } from '../namedRooms'
import type { Room } from '../rooms'
import { onRoomNews } from '../tellRoom'
import { changeMusic, mayPlay, musicOf } from './music'

/** Simulated people play the sample songs, and they are heard. */
export const area: Area = (service) => {
  const { control, db, voice } = service
  const { standIn } = voice
  if (!standIn) return
  /** By room and person. */
  const musicians = new Map<string, Musician>()
  /** Those who are heard as musicians now. */
  const playing = new Set<string>()

  function musicianFor(room: Room, userId: string): Musician {
    const key = `${room._id} ${userId}`
    const goOn = (title: string) => changeMusic(service, room, userId, { title, isPlaying: true })
    const musician = musicians.get(key) ?? createMusician(goOn)
    musicians.set(key, musician)
    return musician
  }

  /** What is heard follows what people read. */
  function follow(room: Room) {
    const music = musicOf(db, room)
    // Goes through the whole crowd, not just the map's entries, so that somebody whose entry is
    // gone falls silent too.
    for (const userId of db.crowd.keys()) {
      const { title = '', isPlaying = false } = music.get(userId) ?? {}
      const key = `${room._id} ${userId}`
      // They speak or play, never both.
      if (isPlaying !== playing.has(key)) standIn?.remove(room._id, userId)
      if (!isPlaying) {
        playing.delete(key)
        continue
      }
      playing.add(key)
      const musician = musicianFor(room, userId)
      musician.choose(title)
      // Talks without end, until a pause or stop leads to the removal above.
      standIn?.talkerIn(room._id, userId, musician.nextFrame)?.talk(Number.POSITIVE_INFINITY)
    }
  }
  onRoomNews(service, ({ room, event }) => {
    if (event === 'voice:music_updated') follow(room)
  })
  standIn.onArrival = (roomId) => {
    // The room may be gone by now.
    const room = db.rooms.get(roomId)
    if (room) follow(room)
  }

  const { find, names } = namedRooms(db)
  control.add({
    area: 'Music',
    label: 'Somebody plays music',
    fields: () => ({
      room: names(),
      song: songList.map(({ title }) => title),
      does: ['play', 'pause', 'stop'] as const,
    }),
    run({ room: name, song, does }) {
      const room = find(name)
      const player =
        [...room.people].find((id) => db.crowd.has(id) && mayPlay(room, id)) ??
        refuse('NOBODY_MAY', 'A simulated host or admin has to sit there.')
      // Pausing keeps the title that is there already: while Rain plays, choosing Ferry with
      // 'pause' gives a paused Rain.
      const title = does === 'play' ? song : (musicOf(db, room).get(player)?.title ?? song)
      changeMusic(service, room, player, does === 'stop' ? null : { title, isPlaying: does === 'play' })
    },
  })
}
