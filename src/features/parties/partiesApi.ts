import type { PartyStarPeriod, PartyTab } from '@protocol/parties'
import { call } from '@/core/calls/call'
import { upload } from '@/core/calls/upload'
import { learnServerTime } from '@/core/serverClock'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { syncParties } from './subscriptions'

export async function getPartyConfig() {
  const config = await call('GET /party-square/config')
  learnServerTime(config?.serverNow)
  return config
}

export const getPartyList = (tab: PartyTab, page = 1) =>
  syncParties(
    () => call('GET /party-square/list', { tab, page }),
    (list) => list?.items,
  )

export const getParty = (partyId: string) =>
  syncParties(
    () => call('GET /party-square/events/:partyId', { partyId }),
    (party) => [party],
  )

export const getPartyStar = (type: PartyStarPeriod) => call('GET /party-square/star', { type })

export const getRoomParty = (roomId: string) =>
  syncParties(
    () => call('GET /party-square/room/:roomId', { roomId }),
    (parties) => [parties?.live, parties?.next],
  )

/** → whether they are subscribed now, as the server says. */
export const subscribeParty = async (partyId: string): Promise<boolean> =>
  (await call('POST /party-square/events/:partyId/subscribe', { partyId }))?.subscribed ?? false

export const unsubscribeParty = async (partyId: string): Promise<boolean> =>
  (await call('DELETE /party-square/events/:partyId/subscribe', { partyId }))?.subscribed ?? false

export type NewParty = {
  type: string
  topic: string
  description: string
  /** Milliseconds. */
  startAt: number
  durationHours: number
  poster: PickedFile
}

const UPLOAD_MS = 120_000

/** Costs coins: for `useSpend`. */
export const publishParty = ({ type, topic, description, startAt, durationHours, poster }: NewParty) =>
  upload(
    'POST /party-square/events',
    {},
    {
      type,
      topic,
      description,
      startAt: String(Math.round(startAt)),
      durationHours: String(durationHours),
      poster,
    },
    { timeoutMs: UPLOAD_MS },
  )
