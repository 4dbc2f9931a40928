import { useRoom } from '@/features/visit/useRoom'
import { switchMicrophone } from '@/features/visit/voice/ownMute'
import { isHeldShut } from '@/features/visit/voice/voiceState'
import { isCinema } from './cinema'

/** Once, when a film begins, everybody falls silent, and whoever gets their seat back during it. Who wants to talk into it may. */
useRoom.subscribe((room, before) => {
  if (isCinema(room) && !isCinema(before) && room.mic.wants === 'open' && !isHeldShut(room)) switchMicrophone('mute')
})
