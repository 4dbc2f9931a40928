const KEPT_LATENCIES = 100

/** What happened on the live connection since the start, for whoever looks into a complaint. */
export class SocketMetrics {
  connect = 0
  disconnect = 0
  reconnect = 0
  emitOk = 0
  emitFailed = 0
  emitDropped = 0
  ackTimeout = 0
  dedupHit = 0
  backpressureDrop = 0
  outOfOrder = 0
  doubleSubscribeBlocked = 0
  /** Event → how long its last answers took, in ms. */
  latency = new Map<string, number[]>()

  recordLatency(event: string, ms: number): void {
    const values = [...(this.latency.get(event) ?? []), ms]
    this.latency.set(event, values.slice(-KEPT_LATENCIES))
  }

  latencyPercentiles(event: string): { p50: number; p95: number; p99: number } | null {
    const sorted = [...(this.latency.get(event) ?? [])].sort((a, b) => a - b)
    const longest = sorted.at(-1)
    if (longest === undefined) return null
    const at = (share: number) => sorted[Math.floor(sorted.length * share)] ?? longest
    return { p50: at(0.5), p95: at(0.95), p99: at(0.99) }
  }

  snapshot() {
    const { latency, ...counts } = this
    const eventLatency = Object.fromEntries([...latency.keys()].map((event) => [event, this.latencyPercentiles(event)]))
    return { ...counts, eventLatency }
  }

  reset(): void {
    Object.assign(this, new SocketMetrics())
  }
}

export const socketMetrics = new SocketMetrics()
