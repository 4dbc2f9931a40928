import type { StoreItem } from '@protocol/mall'
import { useState } from 'react'
import { grouped } from '@/core/numbers'
import type { Person } from '@/features/people/toPerson'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { GiftSheet } from '../GiftSheet'
import { sendStoreItem } from '../storeApi'
import { hasPriceOf, priceOf, useItemPrice } from '../useStorePurchase'
import type { MallItem } from './mallItems'
import { shortOfCoins } from './shortOfCoins'

type SendItemSheetProps = {
  item: MallItem
  visible: boolean
  onClose: () => void
}

type Gift = { friend: Person; now: StoreItem }

const look = { icon: 'paper-plane-outline', iconColor: colors.success } as const

/** Buys something of the mall for a friend. */
export function SendItemSheet({ item, visible, onClose }: SendItemSheetProps) {
  const t = useText('screens')
  const { _id, name = '' } = item
  const [pickedId, setPickedId] = useState<string>()
  const { run, busy } = useSpend({
    what: ({ friend }: Gift) => `${_id} for ${friend.id}`,
    price: ({ now }) => priceOf(now),
    short: shortOfCoins,
    ask: ({ friend, now }) => ({
      title: t('mall.sendItem'),
      message: hasPriceOf(item, now)
        ? t('mall.sendConfirm', { item: name, name: friend.name })
        : t('mall.sendConfirmPrice', { item: name, name: friend.name, coins: grouped(now.coinPrice) }),
      yes: t('mall.send'),
      no: t('mall.cancel'),
      ...look,
    }),
    send: ({ friend }) => sendStoreItem(_id, friend.id),
    done(_answer, { friend }) {
      onClose()
      dialog.tell({ title: t('mall.sent'), message: t('mall.sentMessage', { item: name, name: friend.name }), ...look })
    },
    failed: (error) => dialog.fail(error, { title: t('mall.sendFailed') }),
  })
  const { run: withPrice, busy: isLooking } = useItemPrice(item, t('mall.sendFailed'))
  const pick = (friend: Person) => {
    setPickedId(friend.id)
    withPrice((now) => run({ friend, now }))
  }
  return (
    <GiftSheet
      visible={visible}
      title={t('mall.sendToFriend')}
      gift={name}
      send={t('mall.send')}
      texts={{
        search: t('mall.searchFriends'),
        loading: t('vipCenter.loadingFriends'),
        none: t('vipCenter.noFriendsFound'),
        notFound: t('mall.noFriendsMatch'),
      }}
      busyId={isLooking || busy ? pickedId : undefined}
      onPick={pick}
      onClose={onClose}
    />
  )
}
