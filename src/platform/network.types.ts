export type NetworkState = {
  /** False also when the network leads nowhere. Not known yet counts as true. */
  connected: boolean
  /** "wifi", "cellular" …; "none" or "unknown" when the device can't tell. */
  type: string
}

export type Network = {
  /** Calls `listener` with the present state, as soon as it is known, and with every change. */
  subscribe(listener: (state: NetworkState) => void): () => void
}
