import { ApiError } from '@protocol/apiError'
import { onSessionEnd } from '@/core/buses'
import { fieldsOf, isRecord } from '@/core/records'
import { isLost } from '@/core/requestKeys'
import { sessionNumber } from '@/core/session'
import { createValueStore } from '@/core/valueStore'
import { leaveRoomFor } from '@/features/room/session/leaveRoomFor'
import { dialog, type Question } from '@/ui/dialog'
import { refusalOf } from '@/ui/failureText'
import type { ActionOptions, createRunner } from '@/ui/runAction'
import { expectBalance, getWalletFromStorage, refreshWallet } from './wallet'

/** In coins, as far as it is known. */
export type Lack = { required?: number; available?: number }

export type SpendOptions<Arg, Answer> = ActionOptions<Arg, Answer> & {
  /** Names the thing paid for, and whom it is for. While it is on its way, every button that names it is busy. */
  what: string | ((arg: Arg) => string)
  /** Nothing is sent by who has less. Without it only the server decides. */
  price?: number | ((arg: Arg) => number | undefined)
  /** What they are asked then; a "yes" leads to where coins are sold. */
  short: (lack: Lack, arg: Arg) => Question | undefined
}

/** What is being paid for. */
export const onTheWay = createValueStore<readonly string[]>([])

/** What an answer was lost about. It may be paid for, and then it costs nothing more: only the server knows. */
const unsure = new Set<string>()

onSessionEnd(() => {
  onTheWay.set([])
  unsure.clear()
})

/** The one way to spend coins: never twice for one wish, and nothing is announced before the balance stands. */
export async function spend<Arg, Answer>(
  run: ReturnType<typeof createRunner<Arg, Answer>>,
  options: SpendOptions<Arg, Answer>,
  arg: Arg,
): Promise<boolean> {
  const { short, send, failed } = options
  const what = typeof options.what === 'string' ? options.what : options.what(arg)
  const price = typeof options.price === 'function' ? options.price(arg) : options.price
  if (onTheWay.get().includes(what)) return false
  const session = sessionNumber()
  onTheWay.set((all) => [...all, what])
  try {
    const { yuvoCoins } = await getWalletFromStorage()
    if (price !== undefined && price > yuvoCoins && !unsure.has(what)) {
      offerCoins(short({ required: price, available: yuvoCoins }, arg))
      return false
    }
    return await run(
      {
        ...options,
        send: () => pay(what, () => send(arg)),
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
    if (session === sessionNumber()) onTheWay.set((all) => all.filter((other) => other !== what))
  }
}

async function pay<Answer>(what: string, send: () => Promise<Answer>): Promise<Answer> {
  const take = expectBalance()
  unsure.delete(what)
  try {
    const answer = await send()
    if (!refusalOf(answer)) await take(isRecord(answer) ? (answer.newBalance as number | undefined) : undefined)
    return answer
  } catch (error) {
    if (isLost(error)) {
      unsure.add(what)
      await refreshWallet()
    }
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
