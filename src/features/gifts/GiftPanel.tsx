import type { GiftSendResult } from '@protocol/gifts'
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { pressBehind } from '@/platform/screen/pressBehind'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { useAction } from '@/ui/useAction'
import { useGiftStars } from './catalogue'
import { comboKey, costOf } from './combo'
import { GiftComboButton } from './GiftComboButton'
import { GiftGrid } from './GiftGrid'
import { GiftTabs } from './GiftTabs'
import { isLockedGift, lockReason, useBonds } from './giftLocks'
import { giftNotices } from './giftNotices'
import type { GiftSendSnapshot, SendGift } from './giftTypes'
import type { GiftBattle } from './newGift'
import { PanelContainer } from './PanelContainer'
import { PanelFoot } from './PanelFoot'
import { RecipientRow } from './RecipientRow'
import { type GiftMember, type GiftSeat, hiddenIn } from './recipients'
import { SendButtons } from './SendButtons'
import { sendGift } from './sendGift'
import { useGiftChoice } from './useGiftChoice'
import { useGiftCombo } from './useGiftCombo'
import { useRecipients } from './useRecipients'

export type GiftPanelProps = {
  visible: boolean
  onClose: () => void
  /** Only in a room people can choose who gets it, and tap for more. */
  context: 'room' | 'chat'
  /** Ends with the room or the conversation. From then on nobody is told that a gift was refused. */
  signal: AbortSignal
  roomId?: string
  /** The one person it is for. Without them people choose. */
  recipientId?: string
  recipientName?: string
  /** The room's seats, by their number minus one. */
  participants?: readonly GiftSeat[]
  /** Everybody in the room. */
  listenerMembers?: readonly GiftMember[]
  activeBattle?: GiftBattle | null
  coinBalance: number
  currentUserId?: string
  /** Nothing moves by itself. */
  lightMode?: boolean
  onRecharge?: () => void
  /** Opens what they own. */
  onOpenMyStyle?: () => void
  /** After each request that succeeded, those of a combo too. */
  onGiftSent?: (result: GiftSendResult) => unknown
}

const nobody: never[] = []

/** Coins. The dearest gift, once: more is easily sent by a choice that was forgotten. */
const MOST_UNASKED = 50_000

/** The sheet from which people give gifts. What is chosen stays when it closes. */
export function GiftPanel(props: GiftPanelProps) {
  const { visible, onClose, context, coinBalance, lightMode = false, onRecharge, onOpenMyStyle } = props
  const { participants = nobody, listenerMembers = nobody } = props
  const t = useText('liveRoom')
  const people = { ...props, participants, listenerMembers }
  const recipients = useRecipients(people, props.currentUserId)
  const choice = useGiftChoice(visible)
  const stars = useGiftStars(visible)
  const [quantity, setQuantity] = useState(1)
  const isBuilt = useNextFrame(visible)

  const { chosen } = recipients
  const { gift, list } = choice
  const cost = gift && chosen.length > 0 ? costOf({ gift, quantity, recipientIds: chosen }) : null
  const bonds = useBonds(chosen, hiddenIn(people), visible && list.data?.some(isLockedGift) === true)
  const giver = { ...people, onRecharge: onRecharge ?? (() => leaveFor(onClose, () => go('Recharge'))) }

  const send: SendGift = (...wish) => sendGift(giver, ...wish)
  const combo = useGiftCombo({
    send,
    tellShort: () => giftNotices.noCoins(giver),
    choiceKey: comboKey(gift, quantity, chosen),
    isOpen: visible,
  })

  const sending = useAction({
    async send(snapshot: GiftSendSnapshot) {
      // The button for the next gift appears where this one was pressed: a double tap must not pay twice.
      shieldPresses()
      const outcome = await send(snapshot, 1)
      if (outcome.ok && context === 'room') combo.startCombo(snapshot, outcome.newBalance)
    },
  })

  async function handleSend() {
    if (!gift) return giftNotices.noGift()
    if (chosen.length === 0) return giftNotices.noRecipient()
    const reason = lockReason(gift, chosen, bonds)
    if (reason) return giftNotices.locked(reason)
    const snapshot = { gift, recipientIds: [...chosen], quantity }
    if (cost && cost > MOST_UNASKED && !(await giftNotices.isSure(snapshot, cost, giver))) return
    return sending.run(snapshot)
  }

  const { view } = combo
  // Back in the place of "Send again", the button takes up what that had.
  const [hadCombo, setHadCombo] = useState(false)
  const hasCombo = visible && (hadCombo || view !== null)
  if (hasCombo !== hadCombo) setHadCombo(hasCombo)
  return (
    <OverlaySheet visible={visible} animationType="none" onRequestClose={onClose}>
      {/* Clear: above the panel the show goes on. What is being sent keeps nobody: wherever they are, they hear of it. */}
      <Pressable
        role="button"
        aria-label={t('common:buttons.close')}
        tabIndex={-1}
        {...pressBehind(view ? combo.requestEndCombo : onClose)}
        style={StyleSheet.absoluteFill}
      />
      {isBuilt && (
        <PanelContainer>
          <RecipientRow key={props.recipientId} recipients={recipients} lightMode={lightMode} />
          <GiftTabs choice={choice} onOpenBag={() => leaveFor(onClose, onOpenMyStyle)} />
          <GiftGrid
            choice={choice}
            isOutOfReach={(item) => lockReason(item, chosen, bonds) !== null}
            stars={stars}
            lightMode={lightMode}
          />
          <PanelFoot coinBalance={coinBalance} onRecharge={onRecharge}>
            {!view && (
              <SendButtons
                quantity={quantity}
                onQuantity={setQuantity}
                label={chosen.length > 1 ? t('giftPanel.sendN', { count: chosen.length }) : t('giftPanel.send')}
                cost={cost}
                isPale={!gift}
                isSending={sending.busy}
                isBack={hadCombo}
                onSend={handleSend}
              />
            )}
          </PanelFoot>
          {view && (
            <GiftComboButton
              count={view.count}
              cost={costOf(view.snap)}
              countdownToken={view.countdownToken}
              giftImageUrl={view.snap.gift.imageUrl}
              lite={lightMode}
              onTap={combo.tapCombo}
            />
          )}
        </PanelContainer>
      )}
    </OverlaySheet>
  )
}

/** The panel would lie over what opens. */
function leaveFor(close: () => void, open?: () => void) {
  close()
  open?.()
}

/** The press that opens the panel shouldn't wait until all of it is drawn. */
function useNextFrame(visible: boolean): boolean {
  const [isBuilt, setBuilt] = useState(false)
  useEffect(() => {
    if (!visible) return
    const frame = requestAnimationFrame(() => setBuilt(true))
    return () => {
      cancelAnimationFrame(frame)
      setBuilt(false)
    }
  }, [visible])
  return visible && isBuilt
}
