import { onSessionEnd } from '@/core/buses'
import { createPressKeys, isLost } from '@/core/calls/requestKeys'
import { sendOnce } from '@/core/calls/sendOnce'
import { type Refresh, readAnew } from '@/core/queryClient'
import { dialog, type Question } from './sheets/dialog'
import { isAbandoned, isSilent, refusalOf } from './sheets/failureText'

export type ActionOptions<Arg, Answer> = {
  /** What it asks of the service before its first wait is known again there, when it is pressed once more. */
  send: (arg: Arg) => Promise<Answer>
  /** It makes something new: until that is there it stays the same one, whatever is corrected in between. */
  once?: boolean
  /** It only asks for something: whoever has left by then hears nothing of it. */
  reads?: boolean
  /** Asked first, one after the other. Nothing is sent after a "no". */
  ask?: Question | ((arg: Arg) => Question | readonly Question[] | null)
  /** Changes the page at once; gives the step back, for a refusal. */
  apply?: (arg: Arg) => (() => void) | undefined
  /**
   * What shows how it went. Loaded anew before the action ends, after a failure too: from then on the same press means
   * a new wish. While that can't be had, it means the first one. Without it each press is a wish of its own.
   */
  refresh?: Refresh
  /** A notice, or whatever else follows a success. */
  done?: string | ((answer: Answer, arg: Arg) => unknown)
  /** Instead of the usual notice. */
  failed?: (error: unknown, arg: Arg) => unknown
  /** Stays busy this long after the end, so that a third tap isn't a second wish. */
  rearmMs?: number
}

type Outcome<Answer> = { ok: true; answer: Answer } | { ok: false; error: unknown }

/** Grows when a session ends. What somebody was doing by then says nothing to the next person, and keeps them from nothing. */
let endedSessions = 0
onSessionEnd(() => {
  endedSessions++
})

/** Runs one action at a time. `onChange` hears what is being sent, and null when the next may start. */
export function createRunner<Arg, Answer>(
  onChange: (running: { arg: Arg } | null) => void,
  isGone: () => boolean = () => false,
) {
  // Not the widget's state: of two quick taps the second comes before that has changed.
  let takenIn: number | null = null
  const nextPress = createPressKeys()

  return async (options: ActionOptions<Arg, Answer>, arg: Arg): Promise<boolean> => {
    const session = endedSessions
    if (takenIn === session) return false
    const questions = [(typeof options.ask === 'function' ? options.ask(arg) : options.ask) ?? []].flat()
    takenIn = session
    const release = () => {
      if (session !== endedSessions) return
      takenIn = null
      onChange(null)
    }
    for (const question of questions) {
      if (await dialog.ask(question)) continue
      release()
      return false
    }

    onChange({ arg })
    const isOver = () => session !== endedSessions
    const outcome = await send(options, arg, nextPress, isOver)
    // The page is about to be replaced. Until then nothing on it moves.
    if (isOver() || (!outcome.ok && isAbandoned(outcome.error))) return false

    if (options.rearmMs) setTimeout(release, options.rearmMs)
    else release()
    if (!options.reads || !isGone()) report(options, arg, outcome)
    return outcome.ok
  }
}

async function send<Arg, Answer>(
  options: ActionOptions<Arg, Answer>,
  arg: Arg,
  nextPress: ReturnType<typeof createPressKeys>,
  isOver: () => boolean,
): Promise<Outcome<Answer>> {
  const { refresh = [], once } = options
  const press = nextPress()
  const start = () => options.send(arg)
  const undo = options.apply?.(arg)
  try {
    const answer = await (once ? sendOnce(nextPress, start) : press.send(start))
    const refusal = refusalOf(answer)
    if (refusal) throw refusal
    press.end()
    await readAnew(refresh)
    return { ok: true, answer }
  } catch (error) {
    if (isOver() || isAbandoned(error)) return { ok: false, error }
    undo?.()
    const reading = readAnew(refresh).then((isRead) => isRead && press.end())
    // Where one answer got lost, the next may as well: nobody waits for that.
    if (!isLost(error)) {
      press.end()
      await reading
    }
    return { ok: false, error }
  }
}

/** Not awaited: whoever started the action goes on while a notice is still up. */
function report<Arg, Answer>({ done, failed }: ActionOptions<Arg, Answer>, arg: Arg, outcome: Outcome<Answer>) {
  if (outcome.ok) {
    if (typeof done === 'string') dialog.tell({ title: done, tone: 'success' })
    else done?.(outcome.answer, arg)
  } else if (!isSilent(outcome.error)) {
    if (failed) failed(outcome.error, arg)
    else dialog.fail(outcome.error)
  }
}
