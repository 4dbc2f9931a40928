import { ApiError } from '@protocol/apiError'
import { onSessionEnd } from '@/core/buses'
import { begin } from '@/core/busy'
import { asNoAnswer } from '@/core/calls/apiFailure'
import { isLost } from '@/core/calls/requestKeys'
import { fieldsOf, isRecord, knownNumber } from '@/core/records'
import { sessionNumber } from '@/core/session'
import { whileSignedIn } from '@/core/whileSignedIn'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { i18n } from '@/i18n/i18n'
import type { ActionOptions, createRunner } from '@/ui/runAction'
import { dialog, type Question } from '@/ui/sheets/dialog'
import { refusalOf } from '@/ui/sheets/failureText'
import { expectBalance, getWalletFromStorage, refreshWallet } from './wallet'

/** In coins, as far as it is known. */
export type Lack = { required?: number; available?: number }

export type SpendOptions<Arg, Answer> = Omit<ActionOptions<Arg, Answer>, 'reads' | 'apply'> & {
  /**
   * Names all that makes one wish differ from another: the thing, how much of it, whom it is for. Until it is answered,
   * the same isn't sent again.
   */
  what: string | ((arg: Arg) => string)
  /** Nothing is sent by who has less. Without it only the server decides. */
  price?: number | ((arg: Arg) => number | undefined)
  /** What they are asked then; a "yes" leads to where coins are sold. Only for what costs something. */
  short?: (lack: Lack, arg: Arg) => Question | undefined
}

/** What is being paid for, and by which button. */
const onTheWay = new Map<string, unknown>()
onSessionEnd(() => onTheWay.clear())

/**
 * The one way to spend: it leaves once, and nothing is announced before the balance stands. `onLook` hears what first
 * waits for the balance to be read, and null when that is over.
 */
export async function spend<Arg, Answer>(
  run: ReturnType<typeof createRunner<Arg, Answer>>,
  options: SpendOptions<Arg, Answer>,
  arg: Arg,
  onLook: (wish: { arg: Arg } | null) => void = () => {},
): Promise<boolean> {
  const { short, failed } = options
  const what = typeof options.what === 'string' ? options.what : options.what(arg)
  const sentBy = onTheWay.get(what)
  // A double tap needs no words.
  if (sentBy && sentBy !== run) tellOnItsWay()
  if (sentBy) return false

  onTheWay.set(what, run)
  const session = sessionNumber()
  const beFree = begin('payment')
  try {
    // Some services send prices as texts.
    const price = knownNumber(typeof options.price === 'function' ? options.price(arg) : options.price)
    const available = short && price !== undefined ? await coinsBelow(price, () => onLook({ arg })) : null
    onLook(null)
    // The next person would pay.
    if (session !== sessionNumber()) return false
    if (short && available !== null) {
      offerCoins(short({ required: price, available }, arg))
      return false
    }
    return await run(
      {
        ...options,
        send: () => pay(() => options.send(arg)),
        failed: (error) => {
          const lack = lackIn(error)
          if (short && lack) offerCoins(short(lack, arg))
          else if (failed) failed(error, arg)
          else dialog.fail(error)
        },
      },
      arg,
    )
  } finally {
    beFree()
    // By now the next person may be paying for the same.
    if (onTheWay.get(what) === run) onTheWay.delete(what)
  }
}

/** The own coins, when they surely don't suffice. Some may have come unheard. */
async function coinsBelow(price: number, onLook: () => void): Promise<number | null> {
  const known = await getWalletFromStorage()
  if (price <= known.yuvoCoins) return null
  onLook()
  if (!(await refreshWallet())) return null
  const { yuvoCoins } = await getWalletFromStorage()
  return price > yuvoCoins ? yuvoCoins : null
}

async function pay<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  const take = expectBalance()
  try {
    const answer = await whileSignedIn(send)
    if (!refusalOf(answer)) await take(isRecord(answer) ? knownNumber(answer.newBalance) : undefined)
    // Some services have nothing to add to their yes.
    return answer ?? ({} as Answer)
  } catch (error) {
    if (!isLost(error)) throw error
    await refreshWallet()
    // Whoever pays looks before the next try, even if this one can't have left.
    throw asNoAnswer(error as ApiError)
  }
}

const tellOnItsWay = () =>
  dialog.tell({ title: i18n.t('status.pending'), message: i18n.t('payments.late'), icon: 'time-outline' })

const shortages = ['INSUFFICIENT_COINS', 'INSUFFICIENT_BALANCE']

/** Null when something else went wrong. */
function lackIn(error: unknown): Lack | null {
  if (!(error instanceof ApiError) || !shortages.includes(error.error ?? '')) return null
  const body = fieldsOf(error.data)
  // Most figures stand below "data", some beside the code.
  const { required, available } = { ...body, ...fieldsOf(body.data) }
  return { required: knownNumber(required), available: knownNumber(available) }
}

async function offerCoins(question: Question | undefined): Promise<void> {
  if (question && (await dialog.ask(question))) leaveRoomFor('Recharge')
}
