import { onSessionEnd } from '@/core/buses'
import { pause } from '@/core/pause'
import { type Refresh, readAnew } from '@/core/queryClient'
import { dialog, type Question } from './sheets/dialog'
import { isAbandoned, isSilent, refusalOf } from './sheets/failureText'

export type ActionOptions<Arg, Answer> = {
  send: (arg: Arg) => Promise<Answer>
  /** It only asks for something: whoever has left by then hears nothing of it. */
  reads?: boolean
  /** Asked first, one after the other. Nothing is sent after a "no". */
  ask?: Question | ((arg: Arg) => Question | readonly Question[] | null)
  /** Changes the page at once; gives the step back, for a refusal. */
  apply?: (arg: Arg) => (() => void) | undefined
  /** What shows how it went. Loaded anew before the action ends, after a failure too. */
  refresh?: Refresh
  /** A notice, or whatever else follows a success. */
  done?: string | ((answer: Answer, arg: Arg) => unknown)
  /** Instead of the usual notice. */
  failed?: (error: unknown, arg: Arg) => unknown
  /** Stays busy this long after the end, so that a third tap isn't a second wish. */
  rearmMs?: number
}

/** For pages that load anew. */
const PATIENCE_MS = 5000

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
    const outcome = await send(options, arg, isOver)
    // The page is about to be replaced. Until then nothing on it moves.
    if (isOver() || (!outcome.ok && isAbandoned(outcome.error))) return false

    if (options.rearmMs) setTimeout(release, options.rearmMs)
    else release()
    if (!options.reads || !isGone()) report(options, arg, outcome)
    return outcome.ok
  }
}

async function send<Arg, Answer>(
  { send, apply, refresh = [] }: ActionOptions<Arg, Answer>,
  arg: Arg,
  isOver: () => boolean,
): Promise<Outcome<Answer>> {
  const undo = apply?.(arg)
  let outcome: Outcome<Answer>
  try {
    const answer = await send(arg)
    const error = refusalOf(answer)
    outcome = error ? { ok: false, error } : { ok: true, answer }
  } catch (error) {
    outcome = { ok: false, error }
  }
  if (isOver() || (!outcome.ok && isAbandoned(outcome.error))) return outcome
  if (!outcome.ok) undo?.()
  await Promise.race([readAnew(refresh), pause(PATIENCE_MS)])
  return outcome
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
