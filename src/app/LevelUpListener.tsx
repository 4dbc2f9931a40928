import { banEvents } from '@/core/buses'
import { useSocketEvents } from '@/core/useSocketEvents'
import { leaveRoomFor } from '@/features/room/session/leaveRoomFor'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/dialog'
import { levelUpTitle } from './levelUp'

/** Congratulates on a new level; turns the service's ban message into a ban. */
export function LevelUpListener() {
  const t = useText('components')

  useSocketEvents({
    notification_new: async (payload) => {
      const title = levelUpTitle(payload)
      if (title === null) return
      const wantsInventory = await dialog.ask({
        title,
        message: t('levelUp.newItems'),
        icon: 'sparkles-outline',
        iconColor: '#ffc850',
        no: t('levelUp.later'),
        yes: t('levelUp.openInventory'),
      })
      if (wantsInventory) leaveRoomFor('Mall', { inventoryOnly: true })
    },

    'account:banned': ({ device, message }) => {
      const reason = typeof message === 'string' ? message : ''
      banEvents.emit('BAN_DETECTED', {
        type: device ? 'DEVICE_BANNED' : 'ACCOUNT_BANNED',
        message: reason || t('ban.accountMessage', 'Hesabınız yasaklandı.'),
      })
    },
  })
  return null
}
