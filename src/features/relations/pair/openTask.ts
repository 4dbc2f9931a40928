import { navigationRef, returnTo } from '@/core/pages/navigation'
import { textIn } from '@/core/records'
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
  const below = navigationRef.getRootState()?.routes.findLast(({ name }) => name === 'ChatDetail')
  if (!below || textIn(below.params, 'userId') !== partner.id) {
    openChat(partner, extra)
    return
  }
  const { _fromRoom } = (navigationRef.getCurrentRoute()?.params ?? {}) as { _fromRoom?: boolean }
  returnTo('ChatDetail', _fromRoom ? { ...extra, _fromRoom } : extra)
}
