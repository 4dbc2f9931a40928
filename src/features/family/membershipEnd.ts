import { navigationRef } from '@/core/pages/navigation'
import { queryClient } from '@/core/queryClient'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { leaveFamily } from './familyApi'
import { myFamilyQuery, renewMyFamily } from './useMyFamily'

/** The family that they leave by their own wish. The service tells of that, too, a little before or after its answer. */
let left = ''
const NEWS_MS = 5000

export async function leaveOwnFamily(familyId: string): Promise<unknown> {
  left = familyId
  try {
    return await leaveFamily()
  } finally {
    setTimeout(() => {
      left = ''
    }, NEWS_MS)
  }
}

/** They are no longer in a family. Whoever was removed hears of it, whatever page is open. */
export async function endMembership(familyId: string): Promise<void> {
  const family = queryClient.getQueryData<Awaited<ReturnType<typeof myFamilyQuery.queryFn>>>(myFamilyQuery.queryKey)
  void renewMyFamily()
  if (left === familyId) return
  const t = i18n.bind('screens')
  const title = family?.family?.name || t('familyChat.endedTitle')
  await dialog.tell({ title, message: t('familyChat.endedMsg'), icon: 'people-outline', isNews: true })
  if (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === 'FamilyChat') navigationRef.goBack()
}
