/*
 * Covers a broadcaster's side of changing agencies: filing a request to move, listing earlier
 * ones, and describing the agency and contract they have now. requestMove runs through its
 * refusals in order and hands what is left to askToMove, with the starting status that
 * firstToAnswer picks. When the simulated agency is first to answer, the service clock later calls
 * letIn, which accepts through answerJoining as a real owner would. The remaining functions only
 * read the database and turn its millisecond times into ISO strings.
 */
import type { ContractType } from '@protocol/agencies'
import type { SessionUser } from '@protocol/auth'
import type { AgencyTransfer, BroadcasterAgency, BroadcasterContract } from '@protocol/creator'
import type { RouteBody } from '@protocol/routes'
import type { Db } from '../core/db'
import { latestFirst } from '../core/latestFirst'
import { refuse, unlessRefused } from '../core/refuse'
import type { Service } from '../core/service'
import { type Agency, agencyOf, daysToStay } from '../people/agencies'
import { idOf } from '../people/samplePeople'
import { answerJoining, askToMove, type Transfer } from './transfers'

/**
 * Measured after trimming, so ten spaces are refused and a reason of exactly 10 passes.
 */
const REASON_LENGTH = 10
/** Her owner is simulated, and says yes to everybody after a while. */
const OPEN_AGENCY = idOf('Ay Ajansı')
const ANSWER_MS = 5000

/**
 * Every status but the two final ones counts as pending. A new final status has to be added here,
 * or it would block all later requests of that broadcaster.
 */
const isPending = ({ status }: Transfer): boolean => status !== 'completed' && status !== 'rejected'

/** By either of its ids. */
export const agencyCalled = ({ agencies }: Db, id: string | undefined): Agency =>
  agencies.get(id ?? '') ??
  [...agencies.values()].find(({ code }) => code !== undefined && code === id) ??
  refuse('AGENCY_NOT_FOUND', 'This agency is no longer there.', 404)

const ownMoves = ({ agencyTransfers }: Db, userId: string): Transfer[] =>
  latestFirst([...agencyTransfers.values()].filter(({ broadcasterId }) => broadcasterId === userId))

/** Whom a broadcaster has to ask depends on the contract they have now. */
function firstToAnswer(contract: ContractType | undefined, isAbnormal: boolean): Transfer['status'] {
  // This comes before the look at isAbnormal, so a free broadcaster goes straight to the new
  // agency even with an abnormal transfer. Without any contract they are treated like approved
  // ones: the owner answers, or the staff if it is abnormal.
  if (contract === 'free') return 'pending_new_agency'
  return isAbnormal ? 'pending_admin' : 'pending_owner'
}

export function requestMove(service: Service, user: SessionUser, wish: RouteBody<'POST /broadcaster/transfer'>) {
  const { clock, db } = service
  const from = agencyOf(db, user._id) ?? refuse('NO_AGENCY', 'You are not in an agency.')
  const to = agencyCalled(db, wish.newAgencyId)
  const reason = String(wish.reason ?? '').trim()
  // An unknown type becomes undefined here and is refused only while the transfer is put together
  // below, so each of the other refusals comes first.
  const contractType = (['free', 'approved'] as const).find((type) => type === wish.contractType)
  // This compares the objects themselves, not their ids, so both lookups have to hand out the same
  // stored agency.
  if (to === from) refuse('ALREADY_IN_AGENCY', 'You are a broadcaster of this agency already.')
  if (ownMoves(db, user._id).some(isPending)) refuse('TRANSFER_PENDING', 'You already have a pending transfer request.')
  const daysLeft = daysToStay(from, user._id, clock.now())
  if (daysLeft > 0) refuse('TRANSFER_COOLDOWN', 'You have changed agencies only recently.', 400, { daysLeft })
  if (reason.length < REASON_LENGTH) refuse('VALIDATION_ERROR', 'Please give a reason.')
  // Anything but the exact word 'abnormal' counts as normal.
  const transferType = wish.transferType === 'abnormal' ? 'abnormal' : 'normal'
  const transfer = askToMove(service, {
    broadcasterId: user._id,
    from: from._id,
    to: to._id,
    transferType,
    contractType: contractType ?? refuse('CONTRACT_TYPE_REQUIRED', 'Choose a contract type first.'),
    reason,
    status: firstToAnswer(from.broadcasters.get(user._id)?.contractType, transferType === 'abnormal'),
  })
  // If the present owner or the staff has to answer first, no timer is set here.
  if (transfer.status === 'pending_new_agency' && to._id === OPEN_AGENCY) {
    clock.at(clock.now() + ANSWER_MS, () => letIn(service, to, transfer))
  }
  return { status: transfer.status }
}

/**
 * Runs from the clock, 5 seconds after the request was answered. The transfer may have been
 * settled by then and nobody is left to tell, hence unlessRefused around the answer.
 */
function letIn(service: Service, { ownerId }: Agency, { _id }: Transfer): void {
  const owner = service.db.people.get(ownerId)
  if (owner) unlessRefused(() => answerJoining(service, owner, _id, 'accept'))
}

export const movesOf = (db: Db, userId: string): AgencyTransfer[] =>
  ownMoves(db, userId).map(({ status, transferType, reason, to, at }) => ({
    status,
    transferType,
    reason,
    newAgency: { name: db.agencies.get(to)?.name },
    createdAt: new Date(at).toISOString(),
  }))

/** An agency as its broadcaster sees it. */
export function agencyRecordFor(db: Db, userId: string): BroadcasterAgency | null {
  const agency = agencyOf(db, userId)
  if (!agency) return null
  const owner = db.people.get(agency.ownerId)
  // Falls back to the founding of the agency when there is no entry for them. The id sent below is
  // the code if there is one, and agencyCalled finds an agency by either.
  const joinedAt = agency.broadcasters.get(userId)?.joinedAt ?? agency.createdAt
  return {
    id: agency.code ?? agency._id,
    name: agency.name,
    description: agency.description,
    status: 'Active',
    owner: { username: owner?.username, playerId: String(owner?.playerId ?? '') },
    joinedAt: new Date(joinedAt).toISOString(),
    createdAt: new Date(agency.createdAt).toISOString(),
  }
}

export function contractFor(db: Db, userId: string, now: number): BroadcasterContract | null {
  const agency = agencyOf(db, userId)
  const broadcaster = agency?.broadcasters.get(userId)
  // Null covers both being in no agency and being in one without an entry among its broadcasters.
  if (!agency || !broadcaster) return null
  // contractSince may be missing; then the contract counts from the day they joined.
  const { change, contractSince, contractType, joinedAt } = broadcaster
  return {
    type: contractType,
    since: new Date(contractSince ?? joinedAt).toISOString(),
    perMillion: agency.contracts,
    pendingChange: change ? { requestedBy: change.by, to: change.to } : null,
    cooldownDaysLeft: daysToStay(agency, userId, now),
  }
}
