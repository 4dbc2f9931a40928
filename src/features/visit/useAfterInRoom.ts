import { useAfter } from '@/core/useAfter'
import { byItself } from './drawings'
import { useRoom } from './useRoom'

/** As `useAfter`, for what may wait a little longer: it runs together with the room's next changes. */
export function useAfterInRoom(ms: number | false, run: () => void, since?: unknown): void {
  useAfter(
    ms,
    byItself(() => useRoom.joinNext(run)),
    since,
  )
}
