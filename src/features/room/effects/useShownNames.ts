/*
 * Masks the sender or recipient of a gift message who is on the room's `hidden` list, checked at
 * each drawing, so messages made earlier are covered too.
 */
import { hiddenLabel, MASK_AVATAR } from '@/features/people/hiddenNames'
import { useRoom } from '@/features/visit/useRoom'
import type { TrayMessage } from './gifts/giftShow'

type Names = Pick<TrayMessage, 'senderName' | 'senderAvatar' | 'recipientName'>

/** Who gives and who gets. Either may have begun to hide since. */
export function useShownNames({ senderId, senderName, senderAvatar, recipientName }: TrayMessage): Names {
  const hidden = useRoom((room) => room.hidden)
  // Senders are found by id, recipients by the name they had before.
  const isSenderHidden = hidden.some(({ id }) => id === senderId)
  return {
    senderName: isSenderHidden ? hiddenLabel() : senderName,
    senderAvatar: isSenderHidden ? MASK_AVATAR : senderAvatar,
    recipientName: hidden.some(({ formerName }) => formerName === recipientName) ? hiddenLabel() : recipientName,
  }
}
