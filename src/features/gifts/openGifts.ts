import { roomLayers } from '@/features/visit/roomLayers'
import { refreshWallet } from '@/features/wallet/wallet'

/** Whom the gift panel has chosen when it opens. */
export type GiftRecipient = { recipientId: string; recipientName: string }

/** Opens the gift panel, for somebody or for nobody yet. */
export function openGifts(recipient?: GiftRecipient): void {
  roomLayers.open('gifts', recipient)
  refreshWallet()
}

/** From somebody's card, and from games. */
export const handleOpenGiftFromProfile = (recipientId: string, recipientName: string): void =>
  openGifts({ recipientId, recipientName })
