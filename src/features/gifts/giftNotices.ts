import { grouped } from '@/core/numbers'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import { tellNoAnswer } from '@/features/wallet/tellNoAnswer'
import { i18n } from '@/i18n/i18n'
import { isolate } from '@/i18n/isolate'
import { isTyping } from '@/platform/screen/isTyping'
import { dialog } from '@/ui/sheets/dialog'
import { failureText, isSilent } from '@/ui/sheets/failureText'
import { colors } from '@/ui/theme'
import type { GiftSendSnapshot } from './giftTypes'
import { type GiftPeople, onlyOne } from './recipients'

export type NoticePlace = {
  /** Ends with the room or the conversation. From then on nobody is told that a gift was refused. */
  signal: AbortSignal
  /** Leads to where coins are sold. */
  onRecharge: () => void
}

const t = i18n.bind('liveRoom')

/** What keeps them from sending. The last gift of many may be refused when they write already. */
export const giftNotices = {
  noGift: () =>
    dialog.tell({
      title: t('gift.selectGift'),
      message: t('gift.selectGiftMessage'),
      icon: 'gift-outline',
      tone: 'warning',
    }),

  noRecipient: () =>
    dialog.tell({
      title: t('gift.selectRecipient'),
      message: t('gift.selectRecipientMessage'),
      icon: 'person-outline',
      tone: 'warning',
    }),

  locked: (reason: string) =>
    dialog.tell({
      title: t('gift.lockedTitle'),
      message: reason,
      icon: 'lock-closed-outline',
      tone: 'warning',
    }),

  isSure: ({ gift, quantity }: GiftSendSnapshot, coins: number, { signal }: NoticePlace): Promise<boolean> =>
    dialog.ask({
      title: `${quantity} × ${gift.name || t('gift.nameless')}`,
      message: t('giftPanel.sure', { coins: grouped(coins) }),
      icon: 'gift-outline',
      yes: t('giftPanel.send'),
      no: t('room.cancel'),
      until: signal,
    }),

  /** Nobody knows whether it was given. `session`: the one that has paid. */
  lost: (error: unknown, session: number, snapshot: GiftSendSnapshot, people: GiftPeople) =>
    tellNoAnswer(error, session, giftAndName(snapshot, people)),

  failed(error: unknown, { signal }: NoticePlace): void {
    if (isSilent(error)) return
    const message = failureText(error, { fallback: t('gift.sendFailed') })
    dialog.tell({ title: t('room.error'), message, tone: 'error', until: signal, isNews: isTyping() })
  },

  async noCoins({ signal, onRecharge }: NoticePlace): Promise<void> {
    const wantsCoins = await dialog.ask({
      title: t('gift.notEnoughCoins'),
      message: t('gift.insufficientCoinsMessage'),
      icon: 'wallet-outline',
      iconColor: colors.error,
      yes: t('gift.recharge'),
      no: t('room.cancel'),
      until: signal,
      isNews: isTyping(),
    })
    if (wantsCoins) onRecharge()
  },
}

/** "Rose → Ayşe" */
function giftAndName({ gift, recipientIds }: GiftSendSnapshot, people: GiftPeople): string {
  const count = recipientIds.length
  // The last taps of a combo may leave when the panel is open for somebody else.
  const isFixed = recipientIds[0] === people.recipientId
  const name = isFixed ? people.recipientName : onlyOne(people, recipientIds)?.name
  const whom = count > 1 ? t('giftTray.people', { count }) : localizeHiddenName(name).trim() || t('common:user')
  return `${isolate(gift.name || t('gift.nameless'))} → ${isolate(whom)}`
}
