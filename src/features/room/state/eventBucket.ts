import { socketMetrics } from '@/core/connection/socketMetrics'
import { byItself } from '@/features/visit/drawings'

type Task = () => unknown

/** Starts tasks right after the present event, few at a time, and holds no more than fit: a flood ends here. */
export class EventBucket {
  private readonly queue: Task[] = []
  private inFlight = 0

  constructor(
    private readonly maxConcurrent = 4,
    /** Waiting and running together. */
    private readonly maxQueue = 20,
    /** What a full bucket does without: the new task, or the one that has waited longest. */
    private readonly policy: 'drop_new' | 'drop_oldest' = 'drop_new',
  ) {}

  /** False when it had to be refused. */
  push(task: Task): boolean {
    if (this.queue.length + this.inFlight >= this.maxQueue) {
      const isRefused = this.policy === 'drop_new'
      if (isRefused || this.queue.shift()) socketMetrics.backpressureDrop++
      if (isRefused) return false
    }
    this.queue.push(task)
    this.tick()
    return true
  }

  /** Running tasks go on. */
  clear(): void {
    this.queue.length = 0
  }

  size(): { queued: number; inFlight: number } {
    return { queued: this.queue.length, inFlight: this.inFlight }
  }

  private tick(): void {
    while (this.inFlight < this.maxConcurrent) {
      const task = this.queue.shift()
      if (!task) return
      this.inFlight++
      const settle = () => {
        this.inFlight--
        this.tick()
      }
      // One broken effect must not keep the place of the next one.
      Promise.resolve().then(byItself(task)).then(settle, settle)
    }
  }
}
