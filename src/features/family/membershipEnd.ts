import { navigationRef } from '@/core/pages/navigation'
import { queryClient } from '@/core/queryClient'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { getFamilyDetail, getMyFamily, leaveFamily } from './familyApi'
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
  const known = queryClient.getQueryData<Awaited<ReturnType<typeof getMyFamily>>>(myFamilyQuery.queryKey)
  void renewMyFamily()
  if (left === familyId) return
  // In a room no page has loaded it.
  const family = known?.family ?? (await getFamilyDetail(familyId).catch(() => null))?.family
  const ended = i18n.t('screens:familyChat.endedMsg')
  const words = family?.name ? { title: family.name, message: ended } : { title: ended }
  await dialog.tell({ ...words, icon: 'people-outline', isNews: true })
  if (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === 'FamilyChat') navigationRef.goBack()
}

/** What members get was refused: they may have been removed while there was no line to tell them. */
export async function checkMembership(familyId: string): Promise<void> {
  const mine = await getMyFamily().catch(() => null)
  if (mine && String(mine.family?._id) !== familyId) await endMembership(familyId)
}
