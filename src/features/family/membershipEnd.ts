import type { Family, MyFamilyInfo } from '@protocol/family'
import { onSessionEnd } from '@/core/buses'
import { navigationRef } from '@/core/pages/navigation'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { getFamilyDetail, getMyFamily, leaveFamily } from './familyApi'

/** The family that they leave by their own wish. The service tells of that, too, a little before or after its answer. */
let left = ''
const NEWS_MS = 5000

/** The own family by the newest answer, also while no page shows it. */
let known: Family | null = null
let requests = 0
onSessionEnd(() => {
  known = null
})

export async function leaveOwnFamily(familyId: string): Promise<unknown> {
  left = familyId
  try {
    return await leaveFamily()
  } finally {
    known = null
    setTimeout(() => {
      left = ''
    }, NEWS_MS)
  }
}

/** Asks for the own family. Whoever was removed while there was no line to tell them hears of it then. */
export async function readMyFamily(): Promise<MyFamilyInfo> {
  requests += 1
  const request = requests
  const mine = await getMyFamily()
  // An older answer may know nothing of a family that they have just joined.
  if (request !== requests) return mine
  const before = known
  known = mine.family
  if (before && before._id !== left && before._id !== mine.family?._id) void tellEnd(before)
  return mine
}

/** They are no longer in a family. Whoever was removed hears of it, whatever page is open. */
export async function endMembership(familyId: string): Promise<void> {
  if (left === familyId) return
  const family = known
  known = null
  // In a room no page has asked for it.
  await tellEnd(family ?? (await getFamilyDetail(familyId).catch(() => null))?.family)
}

async function tellEnd(family: Family | null | undefined): Promise<void> {
  const ended = i18n.t('screens:familyChat.endedMsg')
  const words = family?.name ? { title: family.name, message: ended } : { title: ended }
  await dialog.tell({ ...words, icon: 'people-outline', isNews: true })
  if (navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === 'FamilyChat') navigationRef.goBack()
}
