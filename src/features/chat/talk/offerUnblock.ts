import { queryClient } from '@/core/queryClient'
import { profileQuery } from '@/features/people/profileQuery'
import { unblock } from '@/features/people/reachOut'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

/**
 * After the server has refused a message because one of the two has blocked the other. Only whoever did it reads why,
 * and can take it back. False for the other one, who isn't told.
 */
export async function offerUnblock(partnerId: string): Promise<boolean> {
  const profile = await queryClient.fetchQuery({ ...profileQuery(partnerId), staleTime: 0 }).catch(() => null)
  if (!profile?.relationship?.isBlocked) return false
  if (!isOpen) void ask(partnerId)
  return true
}

/** Several messages may have waited for the line. */
let isOpen = false

async function ask(partnerId: string): Promise<void> {
  isOpen = true
  const isWished = await dialog.ask({
    title: i18n.t('components:chatDetail.blockedTitle'),
    message: i18n.t('components:chatDetail.blockedMessage'),
    icon: 'ban-outline',
    iconColor: colors.warning,
    yes: i18n.t('buttons.unblock'),
  })
  isOpen = false
  if (isWished) await unblock(partnerId).catch((error) => dialog.fail(error))
}
