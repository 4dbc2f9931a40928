/*
 * Adds control buttons that play the parts of agency owners, broadcasters and staff: they invite,
 * ask to move, ask for another contract and decide. A press is run for one person, and runFor
 * works out the agency, the counterpart and the starting status before it calls the functions for
 * invitations, transfers and contracts. The order of presses matters for the staff button, which
 * acts only on what an earlier step has left at `pending_admin`.
 */
import type { ContractType } from '@protocol/agencies'
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { type Agency, agencyOf, agencyOwnedBy } from '../people/agencies'
import { askForContract } from './contracts'
import { decideInvitation, deliver, invite } from './invite'
import { namedAgencies } from './namedAgencies'
import { askToMove, decideTransfer } from './transfers'

const DAY = 24 * 3_600_000

const contracts = ['free', 'approved'] as const satisfies ContractType[]

/** What agencies, their people and staff do. */
export const area: Area = (service) => {
  const { clock, control, db } = service
  const { names, find } = namedAgencies(db)

  const agencyOfOwner = ({ _id, username }: SessionUser): Agency =>
    agencyOwnedBy(db, _id) ?? refuse('NO_AGENCY', `${username} owns no agency.`)

  /** One who hasn't asked for anything yet. */
  function someBroadcaster(agency: Agency, contractType?: ContractType): string {
    // Transfers count whatever their status, so somebody whose move was settled long ago isn't
    // picked again either.
    const asking = new Set([...db.agencyTransfers.values()].map(({ broadcasterId }) => broadcasterId))
    // Without a `contractType` the last condition compares the contract with itself and lets
    // everybody through. If nobody fits, `id` is undefined and the refusal below takes over.
    const [id] =
      [...agency.broadcasters].find(
        ([each, { change, contractType: own }]) => !change && !asking.has(each) && own === (contractType ?? own),
      ) ?? []
    return id ?? refuse('NOBODY_LEFT', `Everybody at ${agency.name} has asked already.`)
  }
  // Falls back on the agency itself when there is no other.
  const otherThan = (agency: Agency): Agency => [...db.agencies.values()].find((each) => each !== agency) ?? agency

  control.add({
    area: 'Agencies',
    label: 'Invite to an agency',
    fields: () => ({
      agency: names(),
      as: ['broadcaster', 'assistant'] as const,
      offer: ['full', 'half', 'none'] as const,
      commission: 50,
    }),
    runFor(user, { agency: name, as, offer, commission }) {
      const agency = find(name)
      const { free } = agency.contracts
      // `half` keeps `free` alone, so the invited person has nothing to choose between; `none`
      // sends no offer at all.
      const contractOffer = { full: agency.contracts, half: { free }, none: undefined }[offer]
      const terms = as === 'assistant' ? { as, commissionShare: commission } : { as, contractOffer }
      const invitation = invite(service, agency, agency.ownerId, user, terms)
      // The staff have agreed already.
      if (as === 'assistant') deliver(service, invitation)
    },
  })
  control.add({
    area: 'Agencies',
    label: 'A broadcaster wants to leave',
    fields: () => ({ transferType: ['normal', 'abnormal'] as const }),
    runFor(owner, { transferType }) {
      const agency = agencyOfOwner(owner)
      // An approved contract binds the broadcaster, so the present owner is asked first.
      askToMove(service, {
        broadcasterId: someBroadcaster(agency, 'approved'),
        from: agency._id,
        to: otherThan(agency)._id,
        transferType,
        contractType: 'approved',
        reason: 'Ailem başka bir ajansta.',
        status: 'pending_owner',
      })
    },
  })
  control.add({
    area: 'Agencies',
    label: 'A broadcaster wants to join',
    // Who has moved within the last 30 days has to stay.
    fields: () => ({ contract: contracts, movedDaysAgo: 90 }),
    runFor(owner, { contract, movedDaysAgo }) {
      const agency = agencyOfOwner(owner)
      const from = otherThan(agency)
      const broadcasterId = someBroadcaster(from, 'free')
      const movedAt = clock.now() - movedDaysAgo * DAY
      // Overwrites their entry. No open request is lost by it, since someBroadcaster passes over
      // anyone with a `change`. With 25 for `movedDaysAgo`, 5 of the 30 days are left and the
      // owner's yes is refused; the default of 90 is well past the limit.
      from.broadcasters.set(broadcasterId, { contractType: 'free', joinedAt: movedAt, movedAt })
      askToMove(service, {
        broadcasterId,
        from: from._id,
        to: agency._id,
        transferType: 'normal',
        contractType: contract,
        reason: 'Yayın saatleri bana daha uygun.',
        status: 'pending_new_agency',
      })
    },
  })
  control.add({
    area: 'Agencies',
    label: 'Ask for another contract',
    // Owners hear it from a broadcaster, broadcasters from their owner.
    runFor(user) {
      const own = agencyOwnedBy(db, user._id)
      const agency = own ?? agencyOf(db, user._id) ?? refuse('NO_AGENCY', 'They are in no agency.')
      const id = own ? someBroadcaster(own) : user._id
      // The button asks for the contract they don't have, because askForContract refuses the one
      // they have.
      const isFree = agency.broadcasters.get(id)?.contractType === 'free'
      askForContract(service, agency, id, own ? 'broadcaster' : 'owner', isFree ? 'approved' : 'free')
    },
  })
  control.add({
    area: 'Agencies',
    label: 'Decide as staff',
    // On what they have accepted, are to be asked, or on the transfer their owner has agreed to.
    fields: () => ({ isApproved: true }),
    runFor({ _id }, { isApproved }) {
      // A Map keeps the order of insertion, so this is the invitation added last. It goes before
      // any transfer that waits as well.
      const invitation = [...db.agencyInvitations.values()].findLast(
        ({ finalStatus, to }) => to === _id && finalStatus === 'pending_admin',
      )
      const transfer = [...db.agencyTransfers.values()].find(
        ({ broadcasterId, status }) => broadcasterId === _id && status === 'pending_admin',
      )
      if (invitation) decideInvitation(service, invitation, isApproved)
      else if (transfer) decideTransfer(service, transfer, isApproved)
      else refuse('NOTHING_WAITS', 'Nothing of theirs waits for staff.')
    },
  })
}
