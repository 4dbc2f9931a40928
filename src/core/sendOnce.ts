import { ApiError } from '@protocol/apiError'
import { onSessionEnd } from './buses'
import { isLost, newKey, withKeys } from './requestKeys'

/** Keys of what was sent, and may or may not have arrived, by the draft it comes from. */
const open = new Map<string, string>()
onSessionEnd(() => open.clear())

/**
 * For something new whose draft outlives its button: it arrives once, whatever is corrected before it is sent again.
 * `isRepeat`: an earlier version may have arrived, and then it comes as the answer.
 */
export async function sendOnce<Answer>(draft: string, send: (isRepeat: boolean) => Promise<Answer>): Promise<Answer> {
  const known = open.get(draft)
  const key = known ?? newKey()
  open.set(draft, key)
  const end = () => open.get(draft) === key && open.delete(draft)
  try {
    const answer = await withKeys(
      () => key,
      () => send(known !== undefined),
    )
    end()
    return answer
  } catch (error) {
    // What was called back may have arrived too.
    const isOpen = isLost(error) || (error instanceof ApiError && error.kind === 'cancelled')
    if (!isOpen) end()
    throw error
  }
}

/** It was given up, or is about something else from now on. */
export const endDraft = (draft: string): boolean => open.delete(draft)

/** What somebody has typed on while the beginning was being sent. */
export const unsentPart = (text: string, sent: string): string =>
  text.startsWith(sent) ? text.slice(sent.length).trimStart() : text
