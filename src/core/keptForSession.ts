import { onSessionEnd } from './buses'
import { createValueStore, useStoreValue } from './valueStore'

/** What outlives its page: the same one for each name, until the session ends. */
export function keptForSession<Value>(create: (name: string) => Value): (name: string) => Value {
  const all = new Map<string, Value>()
  onSessionEnd(() => all.clear())
  return (name) => {
    const value = all.get(name) ?? create(name)
    all.set(name, value)
    return value
  }
}

/** What somebody is writing at a place. It is still there when they come back. */
export const draftText = keptForSession(() => createValueStore(''))

/** The same for a field, in place of `useState('')`. */
export function useDraft(place: string) {
  const draft = draftText(place)
  return [useStoreValue(draft), draft.set] as const
}

/** What somebody has typed on while the beginning was being sent. */
export const unsentPart = (text: string, sent: string): string =>
  text.startsWith(sent) ? text.slice(sent.length).trimStart() : text
