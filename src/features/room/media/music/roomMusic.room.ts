import { viewerRole } from '@protocol/rules/roomRoles'
import { socketLifecycleEvents } from '@/core/buses'
import { concernsRoom } from '@/core/connection/useSocketEvents'
import { textIn } from '@/core/records'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { isHeldShut, voiceLine } from '@/features/visit/voice/voiceState'
import { musicPlayer } from './musicPlayer'
import { roomMusic } from './roomMusic'
import { tellMusicAnew } from './tellMusic'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** Somebody's music plays in the room, as the server tells it. */
    remoteMusicActive: boolean
    /** Of that song; '' when it has none. */
    remoteTitle: string
    /** What the bar of the own player takes above the room's buttons: chat and rocket keep clear of it. */
    playerSpace: number
  }
}

addRoomState({ remoteMusicActive: false, remoteTitle: '', playerSpace: 0 })

let wasAway = false
socketLifecycleEvents.on('SOCKET_RECONNECTED', () => {
  wasAway = true
})

addRoomEvents({
  'voice:music_updated'(data) {
    if (!concernsRoom(data, useRoomVisit.getState().activeRoomId)) return
    const { action } = data
    if (action === 'play') useRoom.setState({ remoteMusicActive: true, remoteTitle: textIn(data, 'title') ?? '' })
    if (action === 'pause') useRoom.setState({ remoteMusicActive: false })
    if (action === 'stop') useRoom.setState({ remoteMusicActive: false, remoteTitle: '' })
  },
  'voice:room_state'() {
    if (wasAway) tellMusicAnew()
    wasAway = false
  },
})

/** The music rests while nobody would hear it: a moderator has muted us, or voice has been given up. */
let isSilenced = false
let isPausing = false

/** The own music needs a seat and a right. Both can go at any moment, in many ways. */
async function followRoom(): Promise<void> {
  const { currentTrack, isPlaying } = musicPlayer.get()
  if (!currentTrack) {
    isSilenced = false
    return
  }
  const now = useRoom.getState()
  const { mySeat, room, me, voice } = now
  if (mySeat === null || viewerRole(room, me.id) === 'user') return roomMusic.stop()

  const isUnheard = isHeldShut(now) || voiceLine(voice) === 'gone'
  if (isUnheard && isPlaying && !isPausing) {
    isSilenced = true
    isPausing = true
    await roomMusic.pause()
    isPausing = false
    // It may have been over before the music rested.
    if (!musicPlayer.get().isPlaying) await followRoom()
  } else if (!isUnheard && isSilenced && !isPausing) {
    isSilenced = false
    await roomMusic.resume()
  }
}
useRoom.subscribe(followRoom)
musicPlayer.subscribe(followRoom)
