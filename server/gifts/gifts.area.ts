/*
 * Serves the tabs and gifts of the panel and passes each purchase on to the sending code. It also
 * sets up the list where given gifts are kept.
 */
import type { Area } from '../core/service'
import { giftCategories, giftsOf, giftTabs } from '../mall/sampleGifts'
import { sendGift } from './sendGift'

/** What the gift panel sells. */
export const area: Area = (service) => {
  const { route, seed } = service
  seed('givenGifts', () => [])

  // Only the event tab has categories; others get an empty list.
  route('GET /mall/gifts/tabs', () => ({
    tabs: Object.fromEntries(Object.keys(giftTabs).map((tab) => [tab, tab === 'event' ? giftCategories : []])),
  }))
  route('GET /mall/gifts', ({ params: { tab = '', categoryId } }) => ({ gifts: [...giftsOf(tab, categoryId)] }))
  route('POST /mall/gifts/send', ({ user, body }) => sendGift(service, user, body))
}
