import { createRef } from 'react'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { readAddress } from '../web/readAddress'
import { changeGame, type GameChange, noGames, type RoomGames } from './gameChanges'
import type { GameHandle } from './gameHandle'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    games: RoomGames
    /** Where the present one is drawn: between the room's seats and chat, or above its page. */
    gamePlace: 'inside' | 'above' | null
  }
}
addRoomState({ games: noGames, gamePlace: null })

/** The game that is there, also while it is put away. */
export const gameHandle = createRef<GameHandle>()

/** Seats, chat, header and effects follow at once. */
export function changeGames(change: GameChange): void {
  const { games, gameStage } = useRoom.getState()
  const next = changeGame(games, change)
  if (next === games) return
  const { shown, isMinimized } = next
  const gamePlace = shown && (readAddress(shown.url).isRoomGame ? 'inside' : 'above')
  const isGameShown = shown !== null && !isMinimized
  useRoom.setState({
    games: next,
    gamePlace,
    isGameShown,
    roomGameMode: isGameShown && gamePlace === 'inside',
    gameStage: shown ? gameStage : null,
  })
  useRoom.hurry()
}
