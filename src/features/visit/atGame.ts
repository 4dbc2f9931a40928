import { useRoomVisit } from './roomVisit'
import { type RoomState, useRoom } from './useRoom'

const isOnShow = ({ isRoomActive, isMinimized }: { isRoomActive: boolean; isMinimized: boolean }) =>
  isRoomActive && !isMinimized

/**
 * Somebody has a game of their room before them. Their quick presses are meant for it: what comes by itself and
 * would lie above waits until the game is put away.
 */
export const isAtGame = (): boolean => useRoom.getState().isGameShown && isOnShow(useRoomVisit.getState())

/** The same for widgets. */
export function useAtGame(): boolean {
  const isGameShown = useRoom((room) => room.isGameShown)
  return useRoomVisit(isOnShow) && isGameShown
}

/** Something fills the screen that people have paid for: a gift, or the room's rocket. Both come with the room's files. */
export function isAtShow(): boolean {
  const { fullScreenGifts = [], launches = [] }: Partial<RoomState> = useRoom.getState()
  return isOnShow(useRoomVisit.getState()) && (fullScreenGifts.length > 0 || launches[0]?.step === 'film')
}
