import type { StandInSong } from '@protocol/standIns'
import type { Area } from '../../core/service'
import { SONG_RATE, songAddress, songList } from './songs'

/** Songs that a phone would have on it, for browsers, which have none. */
export const area: Area = ({ control, openRoute }) => {
  let count = songList.length

  const songAt = (place: number): StandInSong | [] => {
    const song = songList[place % songList.length]
    if (!song) return []
    const { name, title, seconds } = song
    const copy = Math.floor(place / songList.length)
    return {
      title: copy ? `${title} ${copy + 1}` : title,
      fileName: `${name}${copy || ''}.wav`,
      url: `${songAddress(name)}${copy ? `?copy=${copy}` : ''}`,
      seconds,
      size: 44 + 2 * Math.round(seconds * SONG_RATE),
    }
  }
  openRoute('POST /stand-ins/songs', () => ({ songs: Array.from({ length: count }, (_, i) => songAt(i)).flat() }))

  control.add({
    area: 'Music',
    label: 'Songs on the device',
    fields: () => ({ songs: 2000 }),
    run: ({ songs }) => {
      count = songs
    },
  })
}
