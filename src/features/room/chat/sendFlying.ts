import type { ClientEvents } from '@protocol/events'
import type { FlyingAnswer } from '@protocol/roomChat'
import { grouped } from '@/core/numbers'
import { definePreference } from '@/core/preferences'
import { getUser, sessionNumber } from '@/core/session'
import { setMessageRights } from '@/features/mall/messageRights'
import { chatTextStore } from '@/features/visit/chat/roomChat'
import { askBare } from '@/features/visit/line/askBare'
import { isOnline } from '@/features/visit/line/isOnline'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { expectBalance, refreshWallet } from '@/features/wallet/wallet'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { cancelReply } from './chatInput'
import { tellLocked } from './chatLock'
import { changeFlying, type FlyingTerms, refreshTerms, tellOfFlying } from './flying'

const PATIENCE_MS = 8000

/** Who has agreed once to pay coins for messages. Older versions kept a "1", whoever it was: that counts for nobody. */
const coinConsent = definePreference<readonly string[]>('yv.flyingMsg.coinConfirmed', [], {
  read(text) {
    const ids: unknown = JSON.parse(text)
    return Array.isArray(ids) ? ids : undefined
  },
  write: JSON.stringify,
})

const t = i18n.bind('liveRoom')

type Message = Omit<ClientEvents['voice:send_message']['data'], 'type' | 'flying'>
type Refusal = FlyingAnswer | null | undefined

/** Sends what flies over the room, one at a time. The text stays in the field until it really goes. */
export async function sendFlying(message: Message): Promise<void> {
  const { signal } = visit
  const { isSending, terms } = useRoom.getState().flying
  if (isSending) return
  const max = terms?.maxLength
  if (max && message.message.length > max) return tellOfFlying(t('flyingMsg.tooLong', { max }))

  changeFlying({ isSending: true })
  const mayCost = Boolean(terms?.quota) || (await agreeToPay(terms?.coinPrice))
  if (signal.aborted) return
  // The question may have stood there for long.
  if (mayCost && isOnline()) await dispatch(message, signal)
  if (!signal.aborted) changeFlying({ isSending: false })
}

async function agreeToPay(price = 0): Promise<boolean> {
  const [agreed, user] = await Promise.all([coinConsent.get(), getUser()])
  const ownId = user?._id ?? ''
  if (agreed.includes(ownId)) return true
  const isAgreed = await dialog.ask({
    title: t('flyingMsg.title'),
    message: t('flyingMsg.confirmCoins', { price: grouped(price) }),
    icon: 'paper-plane-outline',
    iconColor: colors.primary,
    yes: t('flyingMsg.confirmOk'),
    no: t('room.cancel'),
    until: visit.signal,
  })
  if (isAgreed) coinConsent.set([...agreed, ownId])
  return isAgreed
}

/** Coins and rights are the person's own, also when they have left the room meanwhile. All else ends with the visit. */
async function dispatch(message: Message, signal: AbortSignal): Promise<void> {
  const session = sessionNumber()
  const takeBalance = expectBalance()
  chatTextStore.set('')
  cancelReply()

  const answer = await askBare('voice:send_message', { ...message, type: 'text', flying: true }, PATIENCE_MS)
  if (session !== sessionNumber()) return
  if (answer === 'none') {
    // It may have been paid all the same, so the text doesn't come back: a second one might cost again.
    refreshWallet()
    refreshTerms()
  } else if (answer?.ok) {
    setMessageRights('flying_msg', answer.quota)
    if (typeof answer.balance === 'number') takeBalance(answer.balance)
  } else if (!signal.aborted) {
    chatTextStore.set((typed) => typed || message.message)
    tellRefusal(answer)
    refreshTerms()
  }
}

function tellRefusal(answer: Refusal): void {
  if (answer?.error === 'FLYING_OFF') changeFlying({ isOn: false })
  if (answer?.error === 'CHAT_LOCKED') tellLocked()
  // Of what breaks the rules the server itself tells them.
  else if (answer?.error !== 'MODERATION') tellOfFlying(wordsFor(answer, useRoom.getState().flying.terms))
}

function wordsFor(answer: Refusal, terms: FlyingTerms | null): string {
  const { error, required, retryAfter, maxLength } = answer ?? {}
  switch (error) {
    case 'INSUFFICIENT_BALANCE':
      return t('flyingMsg.notEnoughCoins', { price: grouped(required ?? terms?.coinPrice) })
    case 'COOLDOWN':
      return t('flyingMsg.cooldown', { sec: retryAfter || terms?.cooldownSec || 10 })
    case 'TOO_LONG':
      return t('flyingMsg.tooLong', { max: maxLength || terms?.maxLength || 60 })
    case 'FLYING_OFF':
      return t('flyingMsg.featureOff')
    default:
      return t('flyingMsg.failed')
  }
}
