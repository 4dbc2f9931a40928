/*
 * Gathers the functions that list what waits, each under the name of its queue, so that other code
 * can pick a queue by name and treat them all alike. Each takes the service and returns fresh
 * entries. The satisfies check enforces that shape while keeping the exact keys, from which
 * QueueName is derived.
 */
import type { Service } from '../../core/service'
import { waitingInvitations, waitingTransfers } from './agencies'
import { waitingBackgrounds, waitingCovers, waitingNicknames, waitingPictures, waitingPosts } from './approvals'
import { waitingHolds } from './holds'
import { waitingApplications, waitingEmojis, waitingReports, waitingUserRequests } from './requests'
import type { Waiting } from './waiting'

/** All that waits for the staff. */
export const queues = {
  posts: waitingPosts,
  pictures: waitingPictures,
  covers: waitingCovers,
  backgrounds: waitingBackgrounds,
  nicknames: waitingNicknames,
  reports: waitingReports,
  applications: waitingApplications,
  'user requests': waitingUserRequests,
  emojis: waitingEmojis,
  invitations: waitingInvitations,
  transfers: waitingTransfers,
  holds: waitingHolds,
} satisfies Record<string, (service: Service) => Waiting[]>

export type QueueName = keyof typeof queues
/**
 * Object.keys is typed as plain strings; the cast holds because queues has just the keys written
 * above.
 */
export const queueNames = Object.keys(queues) as QueueName[]
