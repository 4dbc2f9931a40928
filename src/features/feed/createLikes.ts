import { onSessionEnd } from '@/core/buses'
import { whileSignedIn } from '@/core/whileSignedIn'
import { isAbandoned } from '@/ui/sheets/failureText'

type Liked = {
  send: (id: string, isLiked: boolean) => Promise<unknown>
  /** Draws the heart. */
  show: (id: string, isLiked: boolean) => void
  /** After a failure: where only the answer was lost, the server has done it. */
  askAnew: (id: string) => void
}

/** The hearts of one kind of thing. */
export function createLikes({ send, show, askAnew }: Liked) {
  /** What people want of those whose request is under way. */
  const wishes = new Map<string, boolean>()
  onSessionEnd(() => wishes.clear())

  /**
   * Shows at once. One request each at a time, and the last wish wins. Gives the failure after which the heart has
   * turned back. Of several quick taps, only the first hears of that.
   */
  async function toggle(id: string, isLiked: boolean): Promise<unknown> {
    const isSending = wishes.has(id)
    wishes.set(id, isLiked)
    show(id, isLiked)
    if (isSending) return null

    let stored = !isLiked
    try {
      for (let wish = isLiked; wish !== stored; wish = wishes.get(id) ?? wish) {
        await whileSignedIn(() => send(id, wish))
        stored = wish
      }
      wishes.delete(id)
      return null
    } catch (error) {
      // Another person may have signed in: their hearts and wishes stay as they are.
      if (isAbandoned(error)) return null
      const hasWish = wishes.get(id) === stored
      wishes.delete(id)
      show(id, stored)
      askAnew(id)
      return hasWish ? null : error
    }
  }

  return { toggle, wishes: wishes as ReadonlyMap<string, boolean> }
}
