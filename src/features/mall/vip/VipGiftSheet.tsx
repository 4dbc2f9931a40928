import type { VipLevel } from '@protocol/vip'
import { useSessionUser } from '@/core/session'
import { peopleKey } from '@/features/people/lists/peoplePages'
import type { Person } from '@/features/people/toPerson'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { GiftSheet } from '../GiftSheet'
import { nameOf, shortOfCoins } from './useBuyVip'
import { giftVip } from './vipApi'

type VipGiftSheetProps = { entry: VipLevel; visible: boolean; onClose: () => void }

/** Gives a VIP level to a friend, at one tap. */
export function VipGiftSheet({ entry, visible, onClose }: VipGiftSheetProps) {
  const t = useText('screens')
  const ownId = useSessionUser((user) => user?._id ?? '')
  const { run, busy, arg } = useSpend({
    what: (friend: Person) => `VIP ${entry.level} for ${friend.id}`,
    price: entry.coinPrice,
    short: (lack) => shortOfCoins(lack, entry),
    send: (friend) => giftVip(entry.level, friend.id),
    // Where no answer came, the friend's row tells whether it has arrived.
    refresh: [peopleKey('friends', ownId)],
    done(_answer, friend) {
      onClose()
      dialog.tell({
        title: t('vipCenter.vipSent'),
        message: t('vipCenter.sentMessage', { vip: nameOf(entry), name: friend.name }),
        icon: 'gift-outline',
        iconColor: colors.success,
      })
    },
    failed: (error) =>
      dialog.fail(error, {
        title: t('vipCenter.giftFailed'),
        fallback: t('vipCenter.checkRecipient'),
        icon: 'alert-circle-outline',
      }),
  })
  return (
    <GiftSheet
      visible={visible}
      title={t('vipCenter.sendLevel', { vip: nameOf(entry) })}
      gift={t('vipCenter.chooseAFriend')}
      send={t('vipCenter.send')}
      texts={{
        search: t('mall.searchFriends'),
        loading: t('vipCenter.loadingFriends'),
        none: t('vipCenter.noFriendsFound'),
        notFound: t('vipCenter.noFriendsFound'),
      }}
      busyId={busy ? arg?.id : undefined}
      onPick={run}
      onClose={onClose}
    />
  )
}
