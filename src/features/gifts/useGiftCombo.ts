import { useEffect, useEffectEvent, useState } from 'react'
import { type Combo, comboCount, comboKey } from './combo'
import { type ComboHands, createComboRunner } from './comboRunner'
import type { GiftSendSnapshot } from './giftTypes'

export type ComboView = {
  snap: GiftSendSnapshot
  count: number
  /** Another one: the countdown begins anew. */
  countdownToken: number
}

export type GiftComboOptions = ComboHands & {
  /** `comboKey` of what is chosen now. Who chooses something else has done with the combo. */
  choiceKey: string
  /** Somebody sees the panel. */
  isOpen: boolean
}

/** Taps after a gift that send it again, at most one request a second. All of it ends with the widget that uses it. */
export function useGiftCombo({ send, tellShort, choiceKey, isOpen }: GiftComboOptions) {
  const [combo, setCombo] = useState<Combo | null>(null)
  const [runner] = useState(() => createComboRunner(setCombo))
  const sendNow = useEffectEvent(send)
  const tellNow = useEffectEvent(tellShort)
  const hasMovedOn = combo !== null && choiceKey !== keyOf(combo.snap)

  useEffect(() => {
    runner.begin({ send: (...gift) => sendNow(...gift), tellShort: () => tellNow() })
    return runner.end
  }, [runner])

  // Only at the moment of closing: a gift sent just before may still open its combo behind the closed panel.
  useEffect(() => {
    if (!isOpen || hasMovedOn) runner.run({ type: 'closed' })
  }, [isOpen, hasMovedOn, runner])

  return {
    view: combo && viewOf(combo),
    startCombo: (snap: GiftSendSnapshot, balance: number | null) => void runner.run({ type: 'started', snap, balance }),
    /** False: it doesn't count any more. */
    tapCombo: () => runner.run({ type: 'tapped' }),
    /** No further taps. What they have tapped is still sent. */
    requestEndCombo: () => void runner.run({ type: 'closed' }),
  }
}

const keyOf = ({ gift, quantity, recipientIds }: GiftSendSnapshot) => comboKey(gift, quantity, recipientIds)

const viewOf = (combo: Combo): ComboView => ({
  snap: combo.snap,
  count: comboCount(combo),
  countdownToken: combo.countdownToken,
})
