import { socketLifecycleEvents } from '@/core/buses'
import { roomSocket } from '../line/roomSocket'
import { useRoom } from '../useRoom'
import { tellMic } from './ownMute'
import { setVoice } from './voiceLink'

/** Either one alone silences nobody: with the live connection the news has come, and with voice they are in mid-sentence. */
const areBothAway = () => useRoom.getState().voice.state !== 'connected' && !roomSocket()?.connected

const look = () => {
  if (areBothAway()) setVoice({ isBehind: true })
}
socketLifecycleEvents.on('SOCKET_DISCONNECTED', look)
// Whoever only comes, without a live connection, has missed nothing.
useRoom.subscribe((_room, before) => {
  if (before.voice.state === 'connected') look()
})

/** What the room's record says of us, once it is there: after each join, and wherever else it is read after a break. */
export function hearRecord(): void {
  const { seats, mySeat } = useRoom.getState()
  const slot = seats[(mySeat ?? 0) - 1]
  if (slot?.id) tellMic(slot.isMuted ? 'join muted' : 'join open')
  if (!areBothAway()) setVoice({ isBehind: false })
}
