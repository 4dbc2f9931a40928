import { createRef } from 'react'
import { Keyboard, type View } from 'react-native'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { isTyping, staysInField } from '@/platform/screen/isTyping'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** Where a game for the room is drawn, from the top of `gameLayer`. Null until it is known, and without a game. */
    gameStage: { top: number; bottom: number } | null
  }
}
addRoomState({ gameStage: null })

/** The view around a game for the room. */
export const gameLayer = createRef<View>()

/** A keyboard and a hidden room leave less place, or none. The game keeps what it had: its match would start over. */
export function measureStage(stage: View | null): void {
  gameLayer.current?.measureInWindow((_left, layerTop) => {
    stage?.measureInWindow((_stageLeft, stageTop, _width, height) => {
      const isCramped = (isTyping() && !staysInField()) || Keyboard.isVisible()
      if (!(height > 0) || (isCramped && useRoom.getState().gameStage)) return
      const top = stageTop - layerTop
      useRoom.setState({ gameStage: { top, bottom: top + height } })
    })
  })
}
