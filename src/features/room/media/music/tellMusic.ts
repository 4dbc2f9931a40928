import { emitSocketEvent } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { visit } from '@/features/visit/visit'
import { musicPlayer } from './musicPlayer'

/** The room reads that our music plays or rests. */
let isKnown = false
visit.onStart(() => {
  isKnown = false
})

/** What our music does now, for the server and whoever is in the room. */
export function tellMusic(event: 'music:start_stream' | 'music:pause' | 'music:resume' | 'music:stop'): void {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId) return
  if (event === 'music:stop') {
    // Without a connection it is said once there is one.
    if (isKnown) isKnown = !emitSocketEvent(event, { roomId })
    return
  }
  isKnown = true
  emitSocketEvent(event, { roomId, title: musicPlayer.get().currentTrack?.title ?? '' })
}

/** After a break: the server may have forgotten, and may have missed something. */
export function tellMusicAnew(): void {
  const { isPlaying, isPaused } = musicPlayer.get()
  tellMusic(isPlaying ? 'music:start_stream' : isPaused ? 'music:pause' : 'music:stop')
}
