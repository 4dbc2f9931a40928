import { type Combo, type ComboEvent, changeCombo, wakesAt } from './combo'
import type { SendGift } from './giftTypes'

export type ComboHands = {
  send: SendGift
  /** Says that the coins don't suffice, with the way to more. */
  tellShort(): void
}

/** One combo at a time, between `begin` and `end`: its clock, its requests, its notices. */
export function createComboRunner(onChange: (combo: Combo | null) => void) {
  let combo: Combo | null = null
  let hands: ComboHands | null = null
  let timer: ReturnType<typeof setTimeout> | undefined

  /** True for a tap that counts. */
  function run(event: ComboEvent): boolean {
    // What was on its way when its owner left is paid or not. There is nobody left to tell.
    if (!hands) return false
    const now = performance.now()
    const before = combo
    const step = changeCombo(combo, event, now)
    combo = step.combo
    onChange(combo)

    clearTimeout(timer)
    const wakeAt = combo && wakesAt(combo)
    if (wakeAt !== null) timer = setTimeout(() => run({ type: 'woke' }), wakeAt - now)
    if (step.isShort) hands.tellShort()
    if (combo && step.send) request(combo, hands.send, step.send)
    return combo !== before && combo?.isOpen === true
  }

  function request({ snap }: Combo, send: SendGift, taps: number) {
    send(snap, taps, true).then((outcome) => {
      if (combo?.snap === snap) run({ type: 'answered', outcome })
    })
  }

  return {
    run,
    begin(by: ComboHands) {
      hands = by
    },
    end() {
      clearTimeout(timer)
      hands = null
      combo = null
    },
  }
}
