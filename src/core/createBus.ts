type Listener<Payload> = (payload: Payload) => void
type Emit<Payload> = undefined extends Payload ? [payload?: Payload] : [payload: Payload]

/** News between parts of the app that don't know each other. Nothing is kept: who listens later missed it. */
export function createBus<Events>(name: string) {
  const listeners = new Map<keyof Events, Set<Listener<never>>>()

  return {
    on<Name extends keyof Events>(event: Name, listener: Listener<Events[Name]>): () => void {
      const set = listeners.get(event) ?? new Set()
      listeners.set(event, set.add(listener))
      return () => set.delete(listener)
    },

    /** Calls every listener before it returns, in the order in which they came. */
    emit<Name extends keyof Events>(event: Name, ...[payload]: Emit<Events[Name]>): void {
      for (const listener of [...(listeners.get(event) ?? [])]) {
        try {
          listener(payload as never)
        } catch (error) {
          console.warn(`[${name}] listener error:`, error)
        }
      }
    },
  }
}
