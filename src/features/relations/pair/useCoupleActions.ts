import { textIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { CP } from '../cpArt'
import {
  bindProfile,
  cancelCoupleRequest,
  respondCoupleRequest,
  sendCoupleRequest,
  unbindCouple,
} from '../relationsApi'
import { relationsChanged } from '../relationsChanged'

export type CoupleWish =
  | { kind: 'ask'; type: string }
  | { kind: 'accept' | 'decline' | 'withdraw' | 'part' }
  /** Whether the couple shows on the viewer's profile. `instead`: the name of whom it shows so far. */
  | { kind: 'show' | 'unshow'; instead?: string }

/** What the viewer can do about being a couple with that person, one thing at a time. */
export function useCoupleActions(userId: string, name: string) {
  const t = useText('screens')
  return useAction<CoupleWish, unknown>({
    refresh: relationsChanged,
    ask(wish) {
      if (wish.kind !== 'show' || wish.instead === undefined) return null
      return {
        title: t('cpCenter.replaceTitle'),
        message: t('cpCenter.replaceMsg', { other: wish.instead, me: name }),
        icon: 'swap-horizontal',
        iconColor: colors.primary,
        yes: t('cpCenter.replace'),
        no: t('couple.cancel'),
      }
    },
    send: (wish) => sendWish(userId, wish),
    done(answer, { kind }) {
      if (kind !== 'ask') return
      const isCouple = textIn(answer, 'status') === 'bonded'
      const title = isCouple ? t('relationship.nowCp') : t('relationship.sent')
      dialog.tell({ title, icon: 'heart', iconColor: CP.pink, ok: t('couple.ok') })
    },
    failed: (error) => dialog.fail(error, { title: t('couple.error'), icon: 'alert-circle-outline' }),
  })
}

function sendWish(userId: string, wish: CoupleWish): Promise<unknown> {
  switch (wish.kind) {
    case 'ask':
      return sendCoupleRequest(userId, wish.type)
    case 'accept':
      return respondCoupleRequest(userId, true)
    case 'decline':
      return respondCoupleRequest(userId, false)
    case 'withdraw':
      return cancelCoupleRequest(userId)
    case 'show':
      return bindProfile(userId, 'add')
    case 'unshow':
      return bindProfile(userId, 'del')
    case 'part':
      return unbindCouple(userId)
  }
}
