import type { ContractOffer } from '@protocol/agencies'
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import type { Agency, Broadcaster } from './agencies'
import { type Invitation, makeInvitation } from './invitations'
import type { Transfer } from './transfers'

const HOUR = 3_600_000
const BROADCASTERS = 12

const offer = (free: number, approved: number): ContractOffer => ({
  free: { broadcaster: free, agency: 0.9 },
  approved: { broadcaster: approved, agency: 1.45 },
  transferCooldownDays: 30,
})

/** Zeynep's, and one whose people are all simulated. Every second broadcaster is free to go. */
export function sampleAgencies({ crowd }: Db): Db['agencies'] {
  const guests = [...crowd.keys()].slice(300)
  const makeAgency = (name: string, ownerId: string, contracts: ContractOffer, ids: string[]): Agency => ({
    _id: idOf(name),
    name,
    ownerId,
    contracts,
    broadcasters: new Map(
      ids.map((id, i): [string, Broadcaster] => [id, { contractType: i % 2 ? 'free' : 'approved' }]),
    ),
    assistants: new Map(),
  })
  const yildiz = makeAgency('Yıldız Ajansı', idOf('zeynep'), offer(7.5, 9.25), [
    idOf('deniz'),
    ...guests.slice(1, BROADCASTERS),
  ])
  const ay = makeAgency('Ay Ajansı', guests[0] ?? '', offer(7, 9), guests.slice(BROADCASTERS, 2 * BROADCASTERS))
  const deniz = yildiz.broadcasters.get(idOf('deniz'))
  if (deniz) deniz.change = { by: 'owner', to: 'free' }
  return new Map([yildiz, ay].map((agency) => [agency._id, agency]))
}

export function sampleInvitations({ agencies }: Db, now: number): Db['agencyInvitations'] {
  const [yildiz, ay] = [...agencies.values()] as [Agency, Agency]
  const all: Invitation[] = [
    makeInvitation(idOf('invitation to Yıldız'), yildiz, idOf('ayse'), now - 3 * HOUR, {
      as: 'broadcaster',
      contractOffer: yildiz.contracts,
    }),
    makeInvitation(idOf('invitation to Ay'), ay, idOf('ayse'), now - 30 * HOUR, {
      as: 'assistant',
      commissionShare: 50,
    }),
  ]
  return new Map(all.map((invitation) => [invitation._id, invitation]))
}

/** Deniz wants to leave Zeynep, and somebody else would like to join her. */
export function sampleTransfers({ agencies }: Db): Db['agencyTransfers'] {
  const [yildiz, ay] = [...agencies.values()] as [Agency, Agency]
  const [joining = ''] = [...ay.broadcasters].find(([, { contractType }]) => contractType === 'free') ?? []
  const all: Transfer[] = [
    {
      _id: idOf('transfer of Deniz'),
      broadcasterId: idOf('deniz'),
      from: yildiz._id,
      to: ay._id,
      transferType: 'normal',
      contractType: 'approved',
      reason: 'Ay Ajansı benim şehrimde.',
      status: 'pending_owner',
    },
    {
      _id: idOf('transfer to Yıldız'),
      broadcasterId: joining,
      from: ay._id,
      to: yildiz._id,
      transferType: 'normal',
      contractType: 'free',
      reason: 'Yayın saatleri bana daha uygun.',
      status: 'pending_new_agency',
    },
  ]
  return new Map(all.map((transfer) => [transfer._id, transfer]))
}
