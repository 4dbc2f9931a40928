import { YTState } from '@protocol/roomMedia'
import type { RoomState } from '@/features/visit/useRoom'
import { pagesHaltEachOther } from '@/platform/sound/pagesHaltEachOther'

/** For `useRoom`. The film of any gift would end the room's video. */
export const areFilmsSilent = ({ voice, video }: RoomState): boolean =>
  voice.isSoundOff || (pagesHaltEachOther && video?.playStatus === YTState.PLAYING)
