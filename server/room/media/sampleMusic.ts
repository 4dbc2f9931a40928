/*
 * Builds the first music map; it stays empty if the room or a song is lacking, as new
 * Map(undefined) is empty.
 */
import { songList } from '../../art/sounds/songs'
import type { Db } from '../../core/db'
import { idOf } from '../../people/samplePeople'

/** One host plays songs from the start. */
export function sampleMusic({ rooms }: Db): Db['music'] {
  const room = rooms.get(idOf('Vinyl & Beats'))
  const [song] = songList
  return new Map(room && song && [[room._id, new Map([[room.host._id, { title: song.title, isPlaying: true }]])]])
}
