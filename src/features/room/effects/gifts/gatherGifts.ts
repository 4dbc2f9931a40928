import type { RoomEffects } from '@/features/visit/roomEffects'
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

type Send = { gifts: TrayMessage[]; receivers: Set<string>; timer: ReturnType<typeof setTimeout> }

/** Hands on the gifts of one send as one. */
export function gatherGifts(tell: (message: TrayMessage) => void) {
  const sends = new Map<string, Send>()

  function end(key: string) {
    const { gifts, timer } = sends.get(key) ?? {}
    const [first] = gifts ?? []
    clearTimeout(timer)
    sends.delete(key)
    if (!gifts || !first) return
    tell({
      ...first,
      recipientCount: gifts.length,
      coin: gifts.reduce((sum, { coin }) => sum + coin, 0),
      targets: gifts.flatMap(({ targets }) => targets),
    })
  }

  return {
    /** Tells whether it is the first of its send. */
    add(gift: TrayMessage, recipientId = ''): boolean {
      const key = [gift.senderId, gift.giftId, gift.count].join('|')
      // Nobody gets a send twice. After a stall, several of a combo come at once.
      if (sends.get(key)?.receivers.has(recipientId)) end(key)
      const send = sends.get(key) ?? { gifts: [], receivers: new Set(), timer: setTimeout(() => end(key), GATHER_MS) }
      sends.set(key, send)
      send.gifts.push(gift)
      if (recipientId) send.receivers.add(recipientId)
      return send.gifts.length === 1
    },
    clear(): void {
      for (const { timer } of sends.values()) clearTimeout(timer)
      sends.clear()
    },
  }
}
