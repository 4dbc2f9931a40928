import { isLost } from '@/core/requestKeys'
import type { ActionOptions } from '@/ui/runAction'
import { useAction } from '@/ui/useAction'
import { relationsChanged } from './relationsChanged'

/** `useAction` for whatever changes a relation: its buttons rest until the page is right again, after a "no" too. */
export const useRelationAction = <Arg = void, Answer = unknown>(options: ActionOptions<Arg, Answer>) =>
  useAction<Arg, Answer>({ ...options, send: (arg) => thenReload(() => options.send(arg)) })

/** The same for the `send` of other frames, such as `useSpend`. */
export async function thenReload<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  try {
    const answer = await send()
    await relationsChanged()
    return answer
  } catch (error) {
    const reload = relationsChanged()
    // Where one answer got lost, the next may as well: nobody waits for that.
    if (!isLost(error)) await reload
    throw error
  }
}
