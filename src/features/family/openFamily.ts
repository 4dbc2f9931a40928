import { go } from '@/core/pages/navigation'
import { queryClient } from '@/core/queryClient'
import { unlessMoved } from '@/features/visit/unlessMoved'
import { isSilent } from '@/ui/sheets/failureText'
import { myFamilyQuery } from './useMyFamily'

/** The own family, else all of them. */
export async function openFamily(): Promise<void> {
  try {
    const family = (await unlessMoved(() => queryClient.fetchQuery(myFamilyQuery)))?.family
    if (family) go('FamilyProfile', { familyId: family._id })
    else go('FamilySquare')
  } catch (error) {
    if (!isSilent(error)) go('FamilySquare')
  }
}
