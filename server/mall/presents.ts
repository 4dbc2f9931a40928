import type { SessionUser } from '@protocol/auth'
import type { StoreItem } from '@protocol/mall'
import type { Service } from '../core/service'
import { type News, notify } from '../notifications/notify'

type Present = Pick<StoreItem, 'name' | 'imageUrl' | 'imageCount' | 'messageCount'> & { days?: number | null }

/** Tells somebody what another has given them. Apps open "My Items" from there. */
export function tellOfPresent(service: Service, from: SessionUser, to: SessionUser, present: Present): void {
  notify(service, to._id, {
    type: 'admin_announcement',
    from: from._id,
    ...wordsFor(present),
    data: { grantedBy: from._id, itemImageUrl: present.imageUrl },
  })
}

function wordsFor({ name: item = '', days, imageCount, messageCount }: Present): Partial<News> {
  if (imageCount) return { i18nKey: 'rewardReceivedPack', i18nParams: { item, count: imageCount } }
  if (messageCount) return { i18nKey: 'rewardReceivedFlyPack', i18nParams: { item, count: messageCount } }
  if (days) return { i18nKey: 'rewardReceived', i18nParams: { item, days } }
  // Apps have no words for what is for good.
  return { title: 'Reward Received 🎁', message: `You received "${item}".` }
}
