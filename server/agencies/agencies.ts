import type { Answer, ContractOffer, ContractType } from '@protocol/agencies'
import type { BusinessRole } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'

export type Broadcaster = {
  contractType: ContractType
  /** When they came from another agency. For a while they can't change again. */
  movedAt?: number
  /** Another contract that one side asks for. */
  change?: { by: 'owner' | 'broadcaster'; to: ContractType }
}

export type Agency = {
  _id: string
  name: string
  ownerId: string
  contracts: ContractOffer
  broadcasters: Map<string, Broadcaster>
  /** Percent of what comes from the broadcasters they recruit. */
  assistants: Map<string, number>
}

declare module '../core/db' {
  interface Db {
    agencies: Map<string, Agency>
  }
}

export const findAgency = ({ agencies }: Db, id: string): Agency =>
  agencies.get(id) ?? refuse('AGENCY_NOT_FOUND', 'This agency is no longer there.', 404)

/** Nobody is a broadcaster of two. */
export const agencyOf = ({ agencies }: Db, broadcasterId: string): Agency | undefined =>
  [...agencies.values()].find(({ broadcasters }) => broadcasters.has(broadcasterId))

export const agencyOwnedBy = ({ agencies }: Db, userId: string): Agency | undefined =>
  [...agencies.values()].find(({ ownerId }) => ownerId === userId)

function giveRole({ people }: Db, userId: string, role: BusinessRole): void {
  const user = people.get(userId)
  if (user) user.businessRoles = [...new Set([...(user.businessRoles ?? []), role])]
}

/** They leave the agency they were in. */
export function joinAsBroadcaster(db: Db, agency: Agency, userId: string, broadcaster: Broadcaster): void {
  agencyOf(db, userId)?.broadcasters.delete(userId)
  agency.broadcasters.set(userId, broadcaster)
  giveRole(db, userId, 'broadcaster')
}

export function joinAsAssistant(db: Db, agency: Agency, userId: string, commissionShare: number): void {
  agency.assistants.set(userId, commissionShare)
  giveRole(db, userId, 'agency_assistant')
}

export function isAccepted(answer: Answer): boolean {
  if (answer !== 'accept' && answer !== 'reject') refuse('VALIDATION_ERROR', 'Accept or reject?')
  return answer === 'accept'
}
