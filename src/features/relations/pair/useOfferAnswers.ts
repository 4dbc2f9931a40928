import { textIn } from '@/core/records'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { CP } from '../cpArt'
import { relationsChanged } from '../relationsChanged'

/** "withdraw": the viewer's own. The others answer the partner. */
export type OfferAnswer = 'accept' | 'refuse' | 'withdraw'

export type OfferTexts = {
  title: string
  applied: string
  cancelTitle: string
  cancelMessage: string
  withdraw: string
  keep: string
  error: string
  insufficient: string
  failed: string
}

type OfferCalls = { respond: (accept: boolean) => Promise<unknown>; cancel: () => Promise<unknown> }

/** For what one of a couple has paid for, and the other one has to agree to. */
export const useOfferAnswers = ({ respond, cancel }: OfferCalls, texts: OfferTexts) =>
  useAction<OfferAnswer, unknown>({
    refresh: relationsChanged,
    ask: (answer) =>
      answer === 'withdraw'
        ? {
            title: texts.cancelTitle,
            message: texts.cancelMessage,
            icon: 'arrow-undo-outline',
            iconColor: colors.warning,
            yes: texts.withdraw,
            no: texts.keep,
          }
        : null,
    send: (answer) => (answer === 'withdraw' ? cancel() : respond(answer === 'accept')),
    done(result, answer) {
      if (answer === 'accept' && textIn(result, 'result') === 'ACCEPTED') tellOfOffer(texts.title, texts.applied)
    },
    failed: (error) => failOffer(error, texts),
  })

export const tellOfOffer = (title: string, message: string) =>
  dialog.tell({ title, message, icon: 'heart', iconColor: CP.pink })

export const failOffer = (error: unknown, { error: title, insufficient, failed }: OfferTexts) =>
  dialog.fail(error, {
    title,
    icon: 'alert-circle-outline',
    texts: { INSUFFICIENT_BALANCE: insufficient },
    fallback: failed,
  })

/** For who has too few coins. Nothing is offered. */
export function tellShort({ error: title, insufficient: message }: OfferTexts): undefined {
  dialog.tell({ title, message, tone: 'error', icon: 'alert-circle-outline' })
}
