import type { Answer, ContractOffer, ContractType } from '@protocol/agencies'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import { emblemOf } from './emblemOf'
import { setRole } from './roles'

const DAY = 24 * 3_600_000

export type Broadcaster = {
  /** The oldest have none: they joined before there were contracts. */
  contractType?: ContractType
  joinedAt: number
  /** Who brought them in: the owner, or an assistant who gets a share of what they bring. */
  invitedBy?: string
  /** Without it, since they joined. */
  contractSince?: number
  /** When they came from another agency. For a while they can't change again. */
  movedAt?: number
  /** Another contract that one side asks for. */
  change?: { by: 'owner' | 'broadcaster'; to: ContractType }
}

/** `commissionShare`: percent of what comes from the broadcasters they recruit. */
export type Assistant = { commissionShare: number; joinedAt: number }

export type Agency = {
  _id: string
  /** A second name for it, which the oldest don't have. */
  code?: string
  name: string
  description?: string
  logo?: string
  ownerId: string
  createdAt: number
  contracts: ContractOffer
  broadcasters: Map<string, Broadcaster>
  assistants: Map<string, Assistant>
}

declare module '../core/db' {
  interface Db {
    agencies: Map<string, Agency>
    /** What lies in the purse of each, in beans. */
    agencyBeans: Map<string, number>
  }
}

/** The same everywhere: for a million diamonds. */
export const usualContracts: ContractOffer = {
  free: { broadcaster: 75, agency: 5 },
  approved: { broadcaster: 80, agency: 10 },
  transferCooldownDays: 30,
}

export const newAgency = (
  agency: Pick<Agency, '_id' | 'name' | 'ownerId' | 'createdAt'> & Partial<Agency>,
): Agency => ({
  logo: emblemOf(agency.name),
  contracts: usualContracts,
  broadcasters: new Map(),
  assistants: new Map(),
  ...agency,
})

export const findAgency = ({ agencies }: Db, id: string): Agency =>
  agencies.get(id) ?? refuse('AGENCY_NOT_FOUND', 'This agency is no longer there.', 404)

/** Nobody is a broadcaster of two. */
export const agencyOf = ({ agencies }: Db, broadcasterId: string): Agency | undefined =>
  [...agencies.values()].find(({ broadcasters }) => broadcasters.has(broadcasterId))

export const agencyOwnedBy = ({ agencies }: Db, userId: string): Agency | undefined =>
  [...agencies.values()].find(({ ownerId }) => ownerId === userId)

/** Without the role, its pages and its purse are out of the owner's reach. It goes on earning. */
export const agencyRunBy = (db: Db, userId: string): Agency | undefined =>
  db.people.get(userId)?.businessRoles?.includes('agency_owner') ? agencyOwnedBy(db, userId) : undefined

/** Nobody assists two. */
export const agencyAssistedBy = ({ agencies }: Db, userId: string): Agency | undefined =>
  [...agencies.values()].find(({ assistants }) => assistants.has(userId))

/** How long somebody has to stay who has changed agencies. */
export function daysToStay({ broadcasters, contracts }: Agency, broadcasterId: string, now: number): number {
  const { movedAt = Number.NEGATIVE_INFINITY } = broadcasters.get(broadcasterId) ?? {}
  return Math.max(0, Math.ceil((movedAt - now) / DAY + (contracts.transferCooldownDays ?? 0)))
}

/** They leave the agency they were in. */
export function joinAsBroadcaster(db: Db, agency: Agency, userId: string, broadcaster: Broadcaster): void {
  agencyOf(db, userId)?.broadcasters.delete(userId)
  agency.broadcasters.set(userId, broadcaster)
  setRole(db, userId, 'broadcaster', true)
}

export function joinAsAssistant(db: Db, agency: Agency, userId: string, assistant: Assistant): void {
  agency.assistants.set(userId, assistant)
  setRole(db, userId, 'agency_assistant', true)
}

export function isAccepted(answer: Answer): boolean {
  if (answer !== 'accept' && answer !== 'reject') refuse('VALIDATION_ERROR', 'Accept or reject?')
  return answer === 'accept'
}
