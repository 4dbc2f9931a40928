import { onSessionEnd } from '../buses'
import { isLost, newKey, withKeys } from './requestKeys'

/** What something new is made from: its name, or the button that makes it. */
type Draft = string | object

/** Keys of what was sent, and may or may not have arrived. */
const open = new Map<Draft, string>()
onSessionEnd(() => open.clear())

/**
 * For something new: it arrives once, whatever is corrected before it is sent again.
 * `isRepeat`: an earlier version may have arrived, and then it comes as the answer.
 */
export async function sendOnce<Answer>(draft: Draft, send: (isRepeat: boolean) => Promise<Answer>): Promise<Answer> {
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
    if (!isLost(error)) end()
    throw error
  }
}

/** It was given up, or is about something else from now on. */
export const endDraft = (draft: Draft): boolean => open.delete(draft)

/** What somebody has typed on while the beginning was being sent. */
export const unsentPart = (text: string, sent: string): string =>
  text.startsWith(sent) ? text.slice(sent.length).trimStart() : text
