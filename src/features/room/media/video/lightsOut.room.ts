import { useRoom } from '@/features/visit/useRoom'
import { switchMicrophone } from '@/features/visit/voice/ownMute'
import { isWanted } from '@/features/visit/voice/voiceState'
import { isCinema } from './cinema'

/** Once, when a film begins, everybody falls silent. Who wants to talk into it may. */
useRoom.subscribe((room, before) => {
  if (isCinema(room) && !isCinema(before) && isWanted(room)) switchMicrophone('mute')
})
