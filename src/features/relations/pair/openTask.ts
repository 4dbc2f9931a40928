import { navigationRef, returnTo } from '@/core/pages/navigation'
import { fieldsOf, textIn } from '@/core/records'
import type { Person } from '@/features/people/toPerson'
import { openChat } from '@/features/visit/openChat'

/** Leads from the page of the viewer and that person to where a task is done. */
export function openTask(key: string, partner: Person): void {
  if (key === 'message') toChat(partner)
  else if (key === 'giftBonus') toChat(partner, { openGiftPanel: true })
  else if (key === 'roomTime') returnTo('MainTabs')
  else navigationRef.goBack()
}

/** Whoever came from there goes back to it: another one would lie above the first. */
function toChat(partner: Person, extra: { openGiftPanel?: boolean } = {}): void {
  const pages = navigationRef.getRootState()?.routes ?? []
  const place = pages.findLastIndex(({ name }) => name === 'ChatDetail')
  if (place < 0 || textIn(pages[place]?.params, 'userId') !== partner.id) {
    openChat(partner, extra)
    return
  }
  // The pages in between go, and one of them may have led back into the room.
  const ways = pages.slice(place).flatMap(({ params }) => fieldsOf(params)._fromRoom ?? [])
  returnTo('ChatDetail', { ...extra, _fromRoom: ways.at(-1) as number | undefined })
}
