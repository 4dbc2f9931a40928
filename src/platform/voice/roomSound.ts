type Listener = (isTaken: boolean) => unknown

const takers = new Set<unknown>()
const listeners = new Set<Listener>()

/** What a room's sound and all other sound of the app know of each other. Chats load no voices for it. */
export const roomSound = {
  /** Between the start of a connection and its end. */
  isOn: false,
  isTaken: () => takers.size > 0,

  /** Somebody else needs the phone's one microphone, and silence. Settles once rooms have let go of both. */
  async take(taker: unknown): Promise<void> {
    takers.add(taker)
    if (takers.size === 1) await tell(true)
  },
  async giveBack(taker: unknown): Promise<void> {
    if (takers.delete(taker) && takers.size === 0) await tell(false)
  },
  onTaken(listener: Listener): () => void {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}

const tell = (isTaken: boolean) => Promise.all([...listeners].map((listener) => listener(isTaken)))
