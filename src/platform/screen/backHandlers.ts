import type { BackHandler, BackTurn } from './onBack.types'

const handlers: Record<BackTurn, BackHandler[]> = { last: [], usual: [], first: [] }

/** A function of its own each time, so that layers may share a handler. */
export function addBackHandler(handler: BackHandler, turn: BackTurn = 'usual'): () => void {
  const entry = () => handler()
  handlers[turn].push(entry)
  return () => {
    handlers[turn] = handlers[turn].filter((other) => other !== entry)
  }
}

/** False: nobody wanted it. */
export function askBackHandlers(): boolean {
  const { last, usual, first } = handlers
  return [...last, ...usual, ...first].toReversed().some((handler) => handler())
}
