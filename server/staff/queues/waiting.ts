import { storedAddress } from '../../core/addresses'
import { refuse } from '../../core/refuse'

/** Something that waits for the staff. */
export type Waiting<Row = unknown> = {
  /** By which they name it. */
  id: string
  /** What they read of it. */
  row: Row
  /** The address of a picture, or a nickname. Another one that has come since is another decision. */
  seen?: string
  /** The one way to settle it, whoever does. */
  decide: (isApproved: boolean, reason: string) => unknown
}

const isApproval = (action: string): boolean =>
  action === 'approve' || (action !== 'reject' && refuse('NOT_FOUND', `Nobody can ${action} this.`, 404))

/** Somebody may have been faster. */
export function findWaiting<Row>(queue: readonly Waiting<Row>[], id: string, seen?: string): Waiting<Row> {
  const found = queue.find((each) => each.id === id && (seen === undefined || each.seen === storedAddress(seen)))
  return found ?? refuse('ALREADY_DECIDED', 'Bu kayıt artık beklemiyor.', 409)
}

export const decideOn = (queue: readonly Waiting[], id: string, action: string, reason?: string, seen?: string) =>
  findWaiting(queue, id, seen).decide(isApproval(action), String(reason ?? '').trim())

export const rowsOf = <Row>(queue: readonly Waiting<Row>[]): Row[] => queue.map(({ row }) => row)
