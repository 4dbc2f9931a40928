import { ApiError } from '@protocol/apiError'
import { onSessionEnd } from '@/core/buses'
import { begin } from '@/core/busy'
import { isLost, newKey, withKeys } from '@/core/calls/requestKeys'
import { pause } from '@/core/pause'
import { readAnew } from '@/core/queryClient'
import { fieldsOf, isRecord, knownNumber } from '@/core/records'
import { refreshUser } from '@/core/refreshUser'
import { whileSignedIn } from '@/core/whileSignedIn'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { i18n } from '@/i18n/i18n'
import type { ActionOptions, createRunner } from '@/ui/runAction'
import { dialog, type Question } from '@/ui/sheets/dialog'
import { refusalOf } from '@/ui/sheets/failureText'
import { tellArrived, tellLost, watchCoins } from './tellLost'
import { expectBalance, getWalletFromStorage } from './wallet'

/** In coins, as far as it is known. */
export type Lack = { required?: number; available?: number }

export type SpendOptions<Arg, Answer> = Omit<ActionOptions<Arg, Answer>, 'once' | 'reads' | 'apply'> & {
  /**
   * Names all that makes one wish differ from another: the thing, how much of it, whom it is for. Until its end is known,
   * the same isn't sent again.
   */
  what: string | ((arg: Arg) => string)
  /** Nothing is sent by who has less. Without it only the server decides, and no coins tell of a lost answer. */
  price?: number | ((arg: Arg) => number | undefined)
  /** What they are asked then; a "yes" leads to where coins are sold. Only for what costs something. */
  short?: (lack: Lack, arg: Arg) => Question | undefined
  /** In place of `done` and `failed`, which act on the page: its end was known only when people were free to leave that. */
  late?: (isPaid: boolean) => unknown
}

/** How long a payment keeps its page. */
const PATIENCE_MS = 5000

/** `late`: people have been told that there is no answer yet, and this goes on without them. */
type Payment = { end: AbortController; late?: Promise<unknown> }

/** What is being paid for. */
const onTheWay = new Map<string, Payment>()
onSessionEnd(() => {
  for (const { end } of onTheWay.values()) end.abort()
  onTheWay.clear()
})

/** The one way to spend: it leaves once, and nothing is announced before the balance stands. */
export async function spend<Arg, Answer>(
  run: ReturnType<typeof createRunner<Arg, Answer>>,
  options: SpendOptions<Arg, Answer>,
  arg: Arg,
): Promise<boolean> {
  const { short, failed } = options
  const what = typeof options.what === 'string' ? options.what : options.what(arg)
  // Some services send prices as texts, and a lost payment is known by what is missing.
  const price = knownNumber(typeof options.price === 'function' ? options.price(arg) : options.price)
  const before = onTheWay.get(what)
  if (before) {
    if (before.late) tellLate(before)
    return false
  }
  const payment: Payment = { end: new AbortController() }
  onTheWay.set(what, payment)
  const beFree = begin('payment')
  const end = () => {
    payment.end.abort()
    // By now the next person may be paying for the same.
    if (onTheWay.get(what) === payment) onTheWay.delete(what)
  }
  try {
    const { yuvoCoins } = await getWalletFromStorage()
    if (short && price !== undefined && price > yuvoCoins) {
      offerCoins(short({ required: price, available: yuvoCoins }, arg))
      return false
    }
    return await run(
      {
        ...options,
        refresh: undefined,
        send: () => pay(payment, { ...options, price }, () => options.send(arg)),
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
    if (payment.late) payment.late.then(end)
    else end()
  }
}

type Terms = { price?: number } & Pick<SpendOptions<never, never>, 'refresh' | 'late'>

/** Gives the answer that comes in time. Otherwise it fails in silence, and people hear of the end wherever they are. */
async function pay<Answer>(
  payment: Payment,
  { price = 0, refresh = [], late }: Terms,
  send: () => Promise<Answer>,
): Promise<Answer> {
  const patience = pause(PATIENCE_MS).then(() => null)
  const take = expectBalance()
  const gone = watchCoins()
  const reply = withKeys(newKey, () => whileSignedIn(send)).then(
    (answer) => ({ answer, error: refusalOf(answer) as unknown }),
    (error: unknown) => ({ answer: undefined, error }),
  )
  async function settle({ answer, error }: Awaited<typeof reply>) {
    if (!error) await take(isRecord(answer) ? (answer.newBalance as number | undefined) : undefined)
    gone.end(error ? 0 : price)
    await readAnew(refresh)
  }
  async function tellEnd() {
    const last = await reply
    let isPaid = !last.error
    if (isLost(last.error)) isPaid = (await tellLost(gone, price, refresh)) === 'arrived'
    else {
      await settle(last)
      // VIP, IDs and rewards change more of oneself than the balance, which `done` would have seen to.
      refreshUser()
      if (isPaid) tellArrived(price)
      else dialog.fail(last.error, { isNews: true })
    }
    // A session that has ended has ended the payment, too.
    if (!payment.end.signal.aborted) late?.(isPaid)
  }

  const early = await Promise.race([reply, patience])
  if (early && !isLost(early.error)) {
    await Promise.race([settle(early), patience])
    if (early.error) throw early.error
    return early.answer as Answer
  }
  const told = tellEnd().then(() => true)
  if (!(await Promise.race([told, patience]))) {
    payment.late = told
    tellLate(payment)
  }
  throw new ApiError('cancelled', '')
}

const tellLate = ({ end }: Payment) =>
  dialog.tell({
    title: i18n.t('status.pending'),
    message: i18n.t('payments.late'),
    icon: 'time-outline',
    isNews: true,
    until: end.signal,
  })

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
