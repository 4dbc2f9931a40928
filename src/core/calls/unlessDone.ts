import { isLost } from './requestKeys'

/** After a failure. Perhaps only the answer was lost: when `isDone` finds what was wanted, nothing has failed. */
export async function unlessDone(error: unknown, isDone: () => Promise<boolean>): Promise<undefined> {
  const isFound = isLost(error) && (await isDone().catch(() => false))
  if (!isFound) throw error
}
