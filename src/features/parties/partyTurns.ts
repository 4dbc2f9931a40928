import type { Party } from '@protocol/parties'
import { msOf } from '@/core/times'

/** The service has turned a party into a running or a finished one by then; the second look is for a slow one. */
const LOOKS_MS = [2000, 30_000]
/** Longer waits than some weeks would end at once, and nobody keeps a page open for so long. */
const FARTHEST_MS = 24 * 3_600_000

/** When one of them is due to begin or to end: the time at which it is worth asking anew. Null: not soon. */
export function nextLook(parties: readonly Party[], now: number): number | null {
  const looks = parties.flatMap((party) => {
    const turn = msOf(turnOf(party))
    return LOOKS_MS.map((after) => turn + after)
  })
  const ahead = looks.filter((look) => look > now && look < now + FARTHEST_MS)
  return ahead.length > 0 ? Math.min(...ahead) : null
}

function turnOf({ status, startAt, endAt }: Party) {
  // One in review is off when it should begin.
  if (status === 'upcoming' || status === 'pending') return startAt
  return status === 'live' ? endAt : undefined
}
