import {
  CLOSE_FRIEND_OP,
  type CloseFriendOp,
  GUARDIAN_OP,
  type GuardianRelation,
  type GuardianToken,
} from '@protocol/guardians'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { payment, payOnce } from '@/core/calls/payOnce'
import { queryClient } from '@/core/queryClient'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { closeFriendOp, guardianRelationOp, setGuardianCard } from '../guardianApi'
import { guardianConfigQuery } from '../guardianConfig'
import { relateNameTr } from '../guardianNames'
import { relationsChanged } from '../relationsChanged'
import { pairGuardiansQuery } from './guardianQueries'

/** `giftId`: the token's number, from 0 on. */
type PaidWish =
  { kind: 'buy'; token: GuardianToken; giftId: number } | { kind: 'end'; relateType?: number; price: number }

type FreeWish =
  | { kind: 'accept' | 'refuse' | 'withdraw'; relateType?: number }
  /** Of all relations of the two, everybody sees this one first. */
  | { kind: 'show'; relateType: number }
  | { kind: 'confidant'; opt: CloseFriendOp }

export type GuardianWish = PaidWish | FreeWish

/** What the viewer can do about guarding that person, one thing at a time. */
export function useGuardianActions(userId: string, name: string) {
  const t = useText('screens')
  const { data: config } = useQuery(guardianConfigQuery)
  const [sent, setSent] = useState({ visible: false, message: '' })
  const tellSent = (message: string) => setSent({ visible: true, message })

  const failWith = (message: string) =>
    void dialog.tell({ title: t('guardian.error'), message, tone: 'error', icon: 'alert-circle-outline' })
  const failed = (error: unknown) =>
    dialog.fail(error, {
      title: t('guardian.error'),
      refused: t('guardian.actionFailed'),
      icon: 'alert-circle-outline',
      withCode: false,
    })

  const free = useAction<FreeWish>({
    refresh: relationsChanged,
    ask: ({ kind }) =>
      kind === 'withdraw'
        ? {
            title: t('cpTypeChange.cancelTitle'),
            message: t('guardian.cancelMsg'),
            icon: 'arrow-undo',
            iconColor: colors.gold,
            yes: t('cpTypeChange.withdraw'),
            no: t('guardian.cancel'),
          }
        : null,
    send: (wish) => sendFree(userId, wish),
    done(_answer, wish) {
      if (wish.kind !== 'confidant' || wish.opt !== CLOSE_FRIEND_OP.APPLY) return
      tellSent(t('guardian.confidantInvite'))
    },
    failed,
  })

  const paid = useSpend<PaidWish>({
    what: (wish) =>
      wish.kind === 'buy'
        ? `token ${wish.token.relateType}.${wish.giftId} for ${userId}`
        : `end ${wish.relateType} with ${userId}`,
    price: (wish) => (wish.kind === 'buy' ? wish.token.price : wish.price),
    // Whoever ends a relation has been asked with both faces and the price.
    ask: (wish) =>
      wish.kind === 'buy'
        ? {
            title: t('guardian.confirmSend'),
            message: t('guardian.applyConfirmMsg', { price: wish.token.price, days: wish.token.days }),
            icon: 'shield-checkmark',
            iconColor: colors.gold,
            yes: t('cpCenter.confirmCaps'),
            no: t('common:buttons.cancel'),
          }
        : null,
    short: () => failWith(t('guardian.insufficient')),
    send: (wish) => sendPaid(userId, wish),
    refresh: relationsChanged,
    done(_answer, wish) {
      if (wish.kind !== 'buy') return
      const { relateType, price } = wish.token
      if (isWaiting(userId, relateType))
        tellSent(t('guardian.tips1', { price, name, type: (say) => relateNameTr(say, relateType, config) }))
      else tellSent(t('guardian.tokenSent'))
    },
    failed,
  })

  const busy = free.busy || paid.busy
  return {
    busy,
    /** True once it is done, and the page shows it. */
    async run(wish: GuardianWish): Promise<boolean> {
      if (busy) return false
      return wish.kind === 'buy' || wish.kind === 'end' ? paid.run(wish) : free.run(wish)
    },
    /** For `GuardianGiftSentDialog`. Its words stay until it has gone. */
    sent: { ...sent, onClose: () => setSent(({ message }) => ({ visible: false, message })) },
  }
}

export type GuardianActions = ReturnType<typeof useGuardianActions>

/** A token makes an active relation longer at once. For any other the partner has to agree. */
const isWaiting = (userId: string, type: number): boolean =>
  queryClient
    .getQueryData<GuardianRelation[]>(pairGuardiansQuery(userId).queryKey)
    ?.some(({ relateType, status }) => relateType === type && status === 'pending') === true

function sendPaid(guardianUid: string, wish: PaidWish) {
  if (wish.kind === 'end') {
    return guardianRelationOp({ op: GUARDIAN_OP.DELETE, guardianUid, relateType: wish.relateType }, payment)
  }
  const { token, giftId } = wish
  const change = { op: GUARDIAN_OP.APPLY, guardianUid, relateType: token.relateType, giftId }
  return payOnce((options) => guardianRelationOp(change, options))
}

const answers = { accept: GUARDIAN_OP.ACCEPT, refuse: GUARDIAN_OP.REFUSE, withdraw: GUARDIAN_OP.CANCEL }

function sendFree(userId: string, wish: FreeWish): Promise<unknown> {
  switch (wish.kind) {
    case 'show':
      return setGuardianCard(userId, wish.relateType, true)
    case 'confidant':
      return closeFriendOp(wish.opt, userId)
    default:
      return guardianRelationOp({ op: answers[wish.kind], guardianUid: userId, relateType: wish.relateType })
  }
}
