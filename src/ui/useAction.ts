import type { QueryKey } from '@tanstack/react-query'

export type Question = { title: string; message?: string; yes?: string; no?: string; danger?: boolean }

export type ActionOptions<Arg, Answer> = {
  send: (arg: Arg) => Promise<Answer>
  /** Asked first. Nothing is sent after a "no". */
  ask?: Question | ((arg: Arg) => Question | null)
  /** Changes the page at once; gives the step back, for a refusal. */
  apply?: (arg: Arg) => (() => void) | undefined
  /** Loaded again before the action ends. */
  refresh?: readonly QueryKey[]
  /** A notice, or whatever else follows a success. */
  done?: string | ((answer: Answer, arg: Arg) => unknown)
  /** Instead of the usual notice. */
  failed?: (error: unknown, arg: Arg) => unknown
  /** Stays busy this long after the end, so that a third tap isn't a second wish. */
  rearmMs?: number
}

/** The frame of a button that sends something: one at a time, with question, change at once, and outcome. */
export function useAction<Arg = void, Answer = unknown>(
  _options: ActionOptions<Arg, Answer>,
): { run: (arg: Arg) => Promise<boolean>; busy: boolean; arg: Arg | undefined } {
  return { run: async () => false, busy: false, arg: undefined }
}
