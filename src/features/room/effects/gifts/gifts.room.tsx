import { useState } from 'react'
import { GiftPanel } from '@/features/gifts/GiftPanel'
import type { GiftRecipient } from '@/features/gifts/openGifts'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { roomLayers } from '@/features/visit/roomLayers'
import { useLightMode } from '@/features/visit/roomSettings'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { useWallet } from '@/features/wallet/wallet'
import { onGiftSent } from './onGiftSent'

roomLayers.add({ id: 'gifts', order: 100, Component: RoomGifts })

/** The gift panel of a room. It stays for the whole visit, with what is chosen. */
function RoomGifts({ visible, params, close }: { visible: boolean; params?: GiftRecipient; close: () => void }) {
  // Of this visit, also while the next one has begun: a gift plays where it was given, or nowhere.
  const [signal] = useState(() => visit.signal)
  const { yuvoCoins } = useWallet()
  const isFighting = useRoom(({ activeBattle }) => activeBattle !== null)
  const battleId = useRoom(({ activeBattle }) => activeBattle?.battleId ?? activeBattle?.roomId)
  const leaveFor = (open: () => void) => () => {
    close()
    open()
  }
  return (
    <GiftPanel
      {...params}
      visible={visible}
      onClose={close}
      context="room"
      signal={signal}
      roomId={useRoom(({ room }) => room?._id)}
      participants={useRoom(({ seats }) => seats)}
      listenerMembers={useRoom(({ members }) => members)}
      currentUserId={useRoom(({ me }) => me.id)}
      activeBattle={isFighting ? { isActive: true, battleId } : null}
      coinBalance={yuvoCoins}
      lightMode={useLightMode()}
      onRecharge={leaveFor(() => leaveRoomFor('Recharge'))}
      onOpenMyStyle={leaveFor(() => leaveRoomFor('Mall', { inventoryOnly: true }))}
      onGiftSent={(result) => onGiftSent(result, signal)}
    />
  )
}
