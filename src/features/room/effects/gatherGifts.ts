import type { RoomEffects } from '../session/roomEffects'
import type { TrayMessage } from './giftShow'

/** What is given to several comes as one gift for each of them, within this time. */
const GATHER_MS = 150

let count = 0

/** One gift to one person. */
export function toTrayMessage(gift: Omit<RoomEffects['seatGift'], 'banner'>, myId: string): TrayMessage {
  const { senderId, senderName, senderAvatar, giftId, giftImageUrl, recipientName, quantity } = gift
  return {
    id: `${++count}`,
    ...{ senderId, senderName, senderAvatar, giftId, giftImageUrl, recipientName },
    count: quantity,
    recipientCount: 1,
    coin: gift.giftCoinPrice * quantity,
    isMine: senderId !== '' && senderId === myId,
    targets: [gift.recipientPosition ?? null],
  }
}

/** Hands on the gifts of one send as one. */
export function gatherGifts(tell: (message: TrayMessage) => void) {
  const sends = new Map<string, { gifts: TrayMessage[]; timer: ReturnType<typeof setTimeout> }>()
  return {
    add(gift: TrayMessage): void {
      const key = [gift.senderId, gift.giftId, gift.count].join('|')
      const send = sends.get(key)
      if (send) {
        send.gifts.push(gift)
        return
      }
      const gifts = [gift]
      const timer = setTimeout(() => {
        sends.delete(key)
        tell({
          ...gift,
          recipientCount: gifts.length,
          coin: gifts.reduce((sum, { coin }) => sum + coin, 0),
          targets: gifts.flatMap(({ targets }) => targets),
        })
      }, GATHER_MS)
      sends.set(key, { gifts, timer })
    },
    clear(): void {
      for (const { timer } of sends.values()) clearTimeout(timer)
      sends.clear()
    },
  }
}
