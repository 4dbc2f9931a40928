import type { StoreItem } from '@protocol/mall'
import { useState } from 'react'
import { grouped } from '@/core/numbers'
import type { Person } from '@/features/people/toPerson'
import { useSpend } from '@/features/wallet/useSpend'
import { isolate } from '@/i18n/isolate'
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

/** Buys something of the mall for a friend. But for two words it is in English everywhere. */
export function SendItemSheet({ item, visible, onClose }: SendItemSheetProps) {
  const t = useText('screens')
  const { _id, name = '' } = item
  const [pickedId, setPickedId] = useState<string>()
  const { run, busy } = useSpend({
    what: ({ friend }: Gift) => `${_id} for ${friend.id}`,
    price: ({ now }) => priceOf(now),
    short: shortOfCoins,
    ask: ({ friend, now }) => ({
      title: 'Send Item',
      message: `Send "${name}" to ${isolate(friend.name)}${hasPriceOf(item, now) ? '' : ` for ${grouped(now.coinPrice)} coins`}?`,
      yes: 'Send',
      no: 'Cancel',
      ...look,
    }),
    send: ({ friend }) => sendStoreItem(_id, friend.id),
    done(_answer, { friend }) {
      onClose()
      dialog.tell({ title: 'Sent!', message: `"${name}" sent to ${isolate(friend.name)}.`, ...look })
    },
    failed: (error) => dialog.fail(error, { title: 'Send Failed', fallback: 'Send failed' }),
  })
  const { run: withPrice, busy: isLooking } = useItemPrice(item, 'Send Failed')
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
        search: 'Search friends...',
        loading: 'Loading friends...',
        none: 'No friends found',
        notFound: 'No friends match your search',
      }}
      busyId={isLooking || busy ? pickedId : undefined}
      onPick={pick}
      onClose={onClose}
    />
  )
}
