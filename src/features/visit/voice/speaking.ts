import { byItself } from '../drawings'
import { addRoomState, useRoom } from '../useRoom'

declare module '../useRoom' {
  interface RoomState {
    /** Ids of those who speak right now. */
    speakers: ReadonlySet<string>
  }
}
addRoomState({ speakers: new Set() })

/** Hand over a new set each time. One with the same members changes nothing. */
export const setSpeakingIds = byItself((ids: ReadonlySet<string>): void => {
  const { speakers: before } = useRoom.getState()
  if (ids.size !== before.size || [...before].some((id) => !ids.has(id))) useRoom.setState({ speakers: ids })
})

export const clearSpeakingIds = (): void => setSpeakingIds(new Set())

export const useIsSpeaking = (userId: string | null | undefined): boolean =>
  useRoom(({ speakers }) => Boolean(userId && speakers.has(userId)))
