import { onSessionEnd } from './buses'

const last = new Map<string, object>()
onSessionEnd(() => last.clear())

/** Begins something. What it gives is true until the same is begun once more: from then on, a late answer is out of date. */
export function newest(entry: string): () => boolean {
  const mine = {}
  last.set(entry, mine)
  return () => last.get(entry) === mine
}
