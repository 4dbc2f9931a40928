/*
 * Carries a broadcaster's request to change agencies from asking to the final answer. askToMove
 * stores the request and notifies whoever its first status names; an owner then answers through
 * answerLeaving or answerJoining, and decideTransfer applies the staff's word. A yes from the
 * owner they leave only passes the request on to the staff, while a yes from the owner they join
 * moves the broadcaster at once. Both ways of moving end in complete. The stored Transfer is
 * shared and changed in place, so its status is what later calls go by.
 */
import { randomUUID } from 'node:crypto'
import type { Answer, ContractType } from '@protocol/agencies'
import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { type News, notify } from '../notifications/notify'
import { writeAnswer } from '../notifications/requests'
import { agencyOf, daysToStay, findAgency, isAccepted, joinAsBroadcaster } from '../people/agencies'
import { tellOfNewcomer } from './tellOfNewcomer'

/** A broadcaster who wants to change agencies. Who is bound asks the owner they leave, others only the one they join. */
export type Transfer = {
  _id: string
  broadcasterId: string
  from: string
  to: string
  transferType: 'normal' | 'abnormal'
  /** For the new agency. */
  contractType: ContractType
  reason: string
  at: number
  /**
   * Two roads: 'pending_owner' leads to 'pending_admin' and then to an end, 'pending_new_agency'
   * goes straight to an end. 'completed' and 'rejected' are final, since waitsFor matches neither.
   */
  status: 'pending_owner' | 'pending_new_agency' | 'pending_admin' | 'completed' | 'rejected'
}

declare module '../core/db' {
  interface Db {
    agencyTransfers: Map<string, Transfer>
  }
}

/**
 * Looks the names up by the ids kept in the request, not by where the broadcaster is now, so
 * `from` still means the old agency after the move.
 */
const placesOf = (db: Db, { from, to, reason }: Transfer) => ({
  from: findAgency(db, from).name,
  to: findAgency(db, to).name,
  reason,
})

/** For the owner who has to answer. The staff get it once they have agreed. */
export function newsOfTransfer(db: Db, transfer: Transfer): News {
  const { _id: transferId, broadcasterId, contractType, status, transferType } = transfer
  // The status tells who reads this: the new owner gets the contract type and `incoming`, the old
  // one only the request. With 'pending_admin' the old owner has agreed, so the news then carries
  // their 'accept'.
  const isIncoming = status === 'pending_new_agency'
  return {
    type: 'agency_invitation',
    from: broadcasterId,
    i18nKey: isIncoming ? 'freeTransferIncoming' : 'broadcasterTransferRequest',
    i18nParams: placesOf(db, transfer),
    data: {
      ...{ transferId, transferType },
      ...(isIncoming && { incoming: true, contractType }),
      ...(status === 'pending_admin' && { answer: 'accept' }),
    },
  }
}

/**
 * The caller picks the first status, and with it who is asked. A wish that starts as
 * 'pending_admin' is stored without any notice.
 */
export function askToMove(service: Service, wish: Omit<Transfer, '_id' | 'at'>): Transfer {
  const { clock, db } = service
  // The new id and time come after the spread, so nothing in the wish can replace them.
  const transfer = { ...wish, _id: randomUUID(), at: clock.now() }
  db.agencyTransfers.set(transfer._id, transfer)
  const { from, status, to } = transfer
  // Staff have a list of their own.
  if (status === 'pending_owner') notify(service, findAgency(db, from).ownerId, newsOfTransfer(db, transfer))
  if (status === 'pending_new_agency') {
    notify(service, findAgency(db, to).ownerId, newsOfTransfer(db, transfer))
    tellOldOwner(service, transfer, 'freeTransferOwnerNotice')
  }
  return transfer
}

/** Nothing to answer: they just learn of it. */
function tellOldOwner(service: Service, transfer: Transfer, i18nKey: string): void {
  notify(service, findAgency(service.db, transfer.from).ownerId, {
    type: 'agency_invitation',
    from: transfer.broadcasterId,
    i18nKey,
    i18nParams: placesOf(service.db, transfer),
    data: { transferId: transfer._id, informational: true },
  })
}

/**
 * The statuses in which somebody still has to answer. Each names whose turn it is: the old owner,
 * the new owner or the staff.
 */
type Waiting = 'pending_owner' | 'pending_new_agency' | 'pending_admin'

/** Whether it still waits for their answer. It doesn't once the broadcaster has moved elsewhere. */
export const waitsFor = (db: Db, { broadcasterId, from, status }: Transfer, wanted: Waiting): boolean =>
  status === wanted && agencyOf(db, broadcasterId)?._id === from

/** A request that waits for this owner. */
function findOpen(db: Db, owner: SessionUser, id: string, status: Waiting): Transfer {
  const transfer = db.agencyTransfers.get(id)
  // The awaited status decides whose agency counts: the one they leave for 'pending_owner',
  // otherwise the one they join.
  const agency = transfer && findAgency(db, status === 'pending_owner' ? transfer.from : transfer.to)
  // An unknown id and somebody else's request get the same answer, so an owner can't find out
  // which requests exist elsewhere.
  if (!transfer || agency?.ownerId !== owner._id) {
    return refuse('TRANSFER_NOT_FOUND', 'There is no such request.', 404)
  }
  return waitsFor(db, transfer, status) ? transfer : refuse('ALREADY_ANSWERED', 'This request is no longer open.')
}

/**
 * Finds the owner's notification by the transferId in its data, which is why newsOfTransfer has to
 * send that id along.
 */
const keepAnswer = (service: Service, owner: SessionUser, { _id }: Transfer, answer: Answer): void =>
  writeAnswer(service, owner._id, answer, ({ transferId }) => transferId === _id)

/** By the owner of the agency they want to leave. */
export function answerLeaving(service: Service, owner: SessionUser, id: string, answer: Answer, notes = ''): void {
  const transfer = findOpen(service.db, owner, id, 'pending_owner')
  const { broadcasterId, _id: transferId } = transfer
  const i18nParams = { ...placesOf(service.db, transfer), notes }
  const isYes = isAccepted(answer)
  keepAnswer(service, owner, transfer, answer)
  if (isYes) {
    // The broadcaster stays in the old agency for now. waitsFor relies on that: the request is
    // open to the staff only while they are still there.
    transfer.status = 'pending_admin'
    notify(service, broadcasterId, {
      type: 'agency_invitation',
      from: owner._id,
      i18nKey: 'broadcasterTransferAccepted',
      i18nParams,
      data: { transferId, informational: true },
    })
    return
  }
  transfer.status = 'rejected'
  notify(service, broadcasterId, {
    type: 'agency_rejected',
    from: owner._id,
    i18nKey: 'broadcasterTransferRejectedOwner',
    i18nParams,
  })
}

/** By the owner of the agency they want to join. */
export function answerJoining(service: Service, owner: SessionUser, id: string, answer: Answer): void {
  const { clock, db } = service
  const transfer = findOpen(db, owner, id, 'pending_new_agency')
  const { broadcasterId } = transfer
  const i18nParams = placesOf(db, transfer)
  if (!isAccepted(answer)) {
    transfer.status = 'rejected'
    keepAnswer(service, owner, transfer, answer)
    notify(service, broadcasterId, { type: 'agency_rejected', i18nKey: 'freeTransferRejected', i18nParams })
    return
  }
  // Checked only for a yes, as a no moves nobody. It comes before any change, so with days left
  // the request stays open and the owner can accept it later.
  const daysLeft = daysToStay(findAgency(db, transfer.from), broadcasterId, clock.now())
  if (daysLeft > 0) refuse('TRANSFER_COOLDOWN', 'They have changed agencies only recently.', 400, { daysLeft })
  complete(service, transfer)
  keepAnswer(service, owner, transfer, answer)
  notify(service, broadcasterId, { type: 'agency_approved', i18nKey: 'freeTransferCompleted', i18nParams })
  tellOldOwner(service, transfer, 'freeTransferOwnerDone')
}

function complete({ clock, db }: Service, transfer: Transfer): void {
  const { broadcasterId, contractType } = transfer
  // Read once, so that joinedAt and movedAt are the same moment.
  const now = clock.now()
  joinAsBroadcaster(db, findAgency(db, transfer.to), broadcasterId, { contractType, joinedAt: now, movedAt: now })
  transfer.status = 'completed'
}

/** What staff say once the old owner has agreed. */
export function decideTransfer(service: Service, transfer: Transfer, isApproved: boolean, reason?: string): void {
  // The staff's reason comes after the spread and so replaces the broadcaster's own. `||` rather
  // than `??` lets an empty reason fall back to the default text too.
  const i18nParams = { ...placesOf(service.db, transfer), reason: reason || 'Incomplete details' }
  if (isApproved) {
    complete(service, transfer)
    // Either owner may never have been asked.
    tellOldOwner(service, transfer, 'freeTransferOwnerDone')
    tellOfNewcomer(service, findAgency(service.db, transfer.to), transfer.broadcasterId)
  } else transfer.status = 'rejected'
  notify(service, transfer.broadcasterId, {
    type: isApproved ? 'agency_approved' : 'agency_rejected',
    i18nKey: isApproved ? 'transferApprovedAdmin' : 'agencyRejected',
    i18nParams,
  })
}
