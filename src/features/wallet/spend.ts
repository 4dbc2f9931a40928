import { ApiError } from '@protocol/apiError'
import { onSessionEnd } from '@/core/buses'
import { forgetPayment, isUnsure, type Payer, type Payment, payOnce } from '@/core/calls/payOnce'
import { isLost } from '@/core/calls/requestKeys'
import { readAnew } from '@/core/queryClient'
import { fieldsOf, isRecord } from '@/core/records'
import { sessionNumber } from '@/core/session'
import { createValueStore } from '@/core/valueStore'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import type { ActionOptions, createRunner } from '@/ui/runAction'
import { dialog, type Question } from '@/ui/sheets/dialog'
import { refusalOf } from '@/ui/sheets/failureText'
import { expectBalance, getWalletFromStorage, refreshWallet } from './wallet'

/** In coins, as far as it is known. */
export type Lack = { required?: number; available?: number }

export type SpendOptions<Arg, Answer> = Omit<ActionOptions<Arg, Answer>, 'once' | 'reads'> & {
  /**
   * Names all that makes one wish differ from another: the thing, how much of it, whom it is for. While it is on its
   * way, every button that names it is busy.
   */
  what: string | ((arg: Arg) => string)
  /** What it is paid from, if not in coins. Of two payments at once the second could spend what is gone. */
  purse?: string
  /** Nothing is sent by who has less. Without it only the server decides. */
  price?: number | ((arg: Arg) => number | undefined)
  /** What they are asked then; a "yes" leads to where coins are sold. */
  short: (lack: Lack, arg: Arg) => Question | undefined
}

/** What is being paid for. */
export const onTheWay = createValueStore<readonly string[]>([])

onSessionEnd(() => onTheWay.set([]))

/** The one way to spend: never twice for one wish, and nothing is announced before the balance stands. */
export async function spend<Arg, Answer>(
  run: ReturnType<typeof createRunner<Arg, Answer>>,
  payer: Payer,
  options: SpendOptions<Arg, Answer>,
  arg: Arg,
): Promise<boolean> {
  const { short, send, failed, purse, refresh } = options
  const what = typeof options.what === 'string' ? options.what : options.what(arg)
  const price = typeof options.price === 'function' ? options.price(arg) : options.price
  const busy = purse ?? what
  if (onTheWay.get().includes(busy)) return false
  const session = sessionNumber()
  onTheWay.set((all) => [...all, busy])
  try {
    const { yuvoCoins } = await getWalletFromStorage()
    // What may be paid for costs nothing more.
    if (price !== undefined && price > yuvoCoins && !isUnsure(what)) {
      offerCoins(short({ required: price, available: yuvoCoins }, arg))
      return false
    }
    return await run(
      {
        ...options,
        send: () => pay({ what, payer }, () => send(arg)),
        // What they see there tells whether they have it.
        refresh: refresh && (async () => (await readAnew(refresh)) && forgetPayment(what)),
        failed: (error) => {
          const lack = lackIn(error)
          if (lack) offerCoins(short(lack, arg))
          else if (failed) failed(error, arg)
          else dialog.fail(error)
        },
      },
      arg,
    )
  } finally {
    // By now the next person may be paying for the same.
    if (session === sessionNumber()) onTheWay.set((all) => all.filter((other) => other !== busy))
  }
}

async function pay<Answer>(payment: Payment, send: () => Promise<Answer>): Promise<Answer> {
  const take = expectBalance()
  try {
    const answer = await payOnce(payment, send)
    if (!refusalOf(answer)) await take(isRecord(answer) ? (answer.newBalance as number | undefined) : undefined)
    return answer
  } catch (error) {
    if (isLost(error)) await refreshWallet()
    throw error
  }
}

const shortages = ['INSUFFICIENT_COINS', 'INSUFFICIENT_BALANCE']

/** Null when something else went wrong. */
function lackIn(error: unknown): Lack | null {
  if (!(error instanceof ApiError) || !shortages.includes(error.error ?? '')) return null
  const body = fieldsOf(error.data)
  // Most figures stand below "data", some beside the code.
  return { ...body, ...fieldsOf(body.data) }
}

async function offerCoins(question: Question | undefined): Promise<void> {
  if (question && (await dialog.ask(question))) leaveRoomFor('Recharge')
}
