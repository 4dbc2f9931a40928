import type { Person } from '@/features/people/toPerson'
import { useSpend } from '@/features/wallet/useSpend'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { GiftSheet } from '../GiftSheet'
import { sendStoreItem } from '../storeApi'
import { isFreeItem, type MallItem } from './mallItems'
import { shortOfCoins } from './shortOfCoins'

type SendItemSheetProps = {
  item: MallItem
  visible: boolean
  onClose: () => void
}

const look = { icon: 'paper-plane-outline', iconColor: colors.success } as const

/** Buys something of the mall for a friend. But for two words it is in English everywhere. */
export function SendItemSheet({ item, visible, onClose }: SendItemSheetProps) {
  const t = useText('screens')
  const { _id, name = '', coinPrice } = item
  const { run, busy, arg } = useSpend({
    what: (friend: Person) => `${_id} for ${friend.id}`,
    price: isFreeItem(item) ? undefined : coinPrice,
    short: shortOfCoins,
    ask: (friend) => ({
      title: 'Send Item',
      message: `Send "${name}" to ${isolate(friend.name)}?`,
      yes: 'Send',
      no: 'Cancel',
      ...look,
    }),
    send: (friend) => sendStoreItem(_id, friend.id),
    done(_answer, friend) {
      onClose()
      dialog.tell({ title: 'Sent!', message: `"${name}" sent to ${isolate(friend.name)}.`, ...look })
    },
    failed: (error) => dialog.fail(error, { title: 'Send Failed', fallback: 'Send failed' }),
  })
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
      busyId={busy ? arg?.id : undefined}
      onPick={run}
      onClose={onClose}
    />
  )
}
