import type { MessageGift } from '@protocol/chat'
import type { GiftEvent } from '@protocol/gifts'
import { useEffect, useEffectEvent, useState } from 'react'
import { go } from '@/core/pages/navigation'
import { useSessionUser } from '@/core/session'
import { alphaSideOf } from '@/features/gifts/alphaSide'
import { GiftAnimation } from '@/features/gifts/GiftAnimation'
import { GiftPanel } from '@/features/gifts/GiftPanel'
import type { Person } from '@/features/people/toPerson'
import { refreshWallet, useWallet } from '@/features/wallet/wallet'
import { getFullUrl } from './messages/fullUrl'
import type { useChatMessages } from './talk/useChatMessages'

type ShownGift = Pick<GiftEvent, 'giftAnimationUrl' | 'giftImageUrl' | 'quantity' | 'alphaSide'>

type Chat = Pick<ReturnType<typeof useChatMessages>, 'isSeen' | 'newGift' | 'playGift'>

/** The big effect of a gift in a conversation: one that was given, or one whose message was pressed. */
export function useGiftShow({ isSeen, newGift, playGift }: Chat, onReceived: () => void) {
  const [gift, setGift] = useState<ShownGift | null>(null)
  const show = (given: MessageGift) => setGift(shownGift(given))

  // One that comes while nobody looks waits.
  const arrived = isSeen ? newGift : undefined
  const receive = useEffectEvent((given: MessageGift) => {
    show(given)
    playGift()
    onReceived()
  })
  useEffect(() => {
    if (arrived) receive(arrived)
  }, [arrived])
  useEffect(() => {
    // What was cut short isn't made up for.
    if (!isSeen) setGift(null)
  }, [isSeen])

  return { gift: isSeen ? gift : null, show, play: setGift, end: () => setGift(null) }
}

const shownGift = ({ imageUrl, animationUrl, quantity = 1, alphaSide }: MessageGift): ShownGift => ({
  giftImageUrl: getFullUrl(imageUrl),
  giftAnimationUrl: getFullUrl(animationUrl),
  quantity,
  alphaSide: alphaSideOf(alphaSide),
})

type ChatGiftsProps = {
  partner: Person
  show: ReturnType<typeof useGiftShow>
  isPanelOpen: boolean
  closePanel: () => void
  /** The server has a message of the user's own gift. */
  onGiven: () => void
}

/** Gifts over a conversation. */
export function ChatGifts({ show, ...panel }: ChatGiftsProps) {
  const [isBuilt, setBuilt] = useState(false)
  if (panel.isPanelOpen && !isBuilt) setBuilt(true)
  return (
    <>
      {isBuilt && <Panel {...panel} play={show.play} />}
      <GiftAnimation data={show.gift} onComplete={show.end} />
    </>
  )
}

type PanelProps = Omit<ChatGiftsProps, 'show'> & { play: (gift: ShownGift) => void }

/** Stays from its first opening until the page ends, with what is chosen. */
function Panel({ partner, isPanelOpen, closePanel, onGiven, play }: PanelProps) {
  const { yuvoCoins } = useWallet()
  const me = useSessionUser((user) => user?._id)
  const [signal, setSignal] = useState<AbortSignal>()

  useEffect(() => {
    const page = new AbortController()
    setSignal(page.signal)
    refreshWallet()
    return () => page.abort()
  }, [])
  if (!signal) return null

  return (
    <GiftPanel
      visible={isPanelOpen}
      onClose={closePanel}
      context="chat"
      signal={signal}
      recipientId={partner.id}
      recipientName={partner.name}
      coinBalance={yuvoCoins}
      currentUserId={me}
      onRecharge={() => {
        closePanel()
        go('Recharge')
      }}
      onOpenMyStyle={() => go('Mall', { inventoryOnly: true })}
      onGiftSent={(gift) => {
        closePanel()
        play(gift)
        onGiven()
      }}
    />
  )
}
