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
    /** Most games above the page end above the room's buttons, which go on working. */
    areButtonsCovered: boolean
  }
}
addRoomState({ games: noGames, gamePlace: null, areButtonsCovered: false })

/** The game that is there, also while it is put away. */
export const gameHandle = createRef<GameHandle>()

/** Seats, chat, header and effects follow at once. */
export function changeGames(change: GameChange): void {
  const { games, gameStage } = useRoom.getState()
  const next = changeGame(games, change)
  if (next === games) return
  const { shown, isMinimized } = next
  const { isRoomGame, isHalf, isFull } = readAddress(shown?.url)
  const gamePlace = shown && (isRoomGame ? 'inside' : 'above')
  const isGameShown = shown !== null && !isMinimized
  useRoom.setState({
    games: next,
    gamePlace,
    isGameShown,
    roomGameMode: isGameShown && gamePlace === 'inside',
    areButtonsCovered: isGameShown && gamePlace === 'above' && (isHalf || isFull),
    gameStage: shown ? gameStage : null,
  })
  useRoom.hurry()
}
