import { useEffect, useState } from 'react'
import { createValueStore } from '@/core/valueStore'
import { useRoom } from '@/features/visit/useRoom'

/** Between two of them. */
export const GAP_MS = 120

/** What else the items of a queue wait for. */
export type Gate<Item> = {
  /** Runs `show` when the next one may come. Never after `close`. */
  enter(show: () => void): void
  /** One has gone. Without a next one the queue rests. */
  leave(next?: Item): void
  /** Nobody waits or shows any longer. */
  close(): void
}

export type QueueOptions<Item> = {
  /** So many wait at most. Others are dropped. */
  cap?: number
  /** Whoever waits longest makes way for a new one. */
  keepsNewest?: boolean
  gapMs?: number
  /** Asked when its turn has come, with those that wait behind it: nobody needs it any more. */
  isOver?(item: Item, later: readonly Item[]): boolean
  gate?: Gate<Item>
}

/** Each is drawn afresh by its `key`. */
export type Shown<Item> = Item & { key: number }

const openGate: Gate<unknown> = { enter: (show) => show(), leave() {}, close() {} }

/** Shows one thing after another. */
export function createShowQueue<Item extends object>(options: QueueOptions<Item> = {}) {
  const { cap = 20, keepsNewest = false, gapMs = GAP_MS, isOver = () => false, gate = openGate } = options
  const current = createValueStore<Shown<Item> | null>(null)
  let waiting: Item[] = []
  let count = 0
  let isActive = false
  let isRunning = false
  let gap: ReturnType<typeof setTimeout> | undefined

  function advance() {
    let [next, ...later] = waiting
    while (next && isOver(next, later)) [next, ...later] = later
    waiting = later
    isRunning = next !== undefined
    if (next) gate.enter(() => current.set({ ...next, key: ++count }))
    else gate.leave()
  }

  return {
    current,
    enqueue(item: Item): void {
      if (!isActive || (waiting.length >= cap && !keepsNewest)) return
      waiting = [...waiting, item].slice(-cap)
      if (!isRunning) advance()
    },
    /** What shows plays to its end. */
    dropWaiting(): void {
      waiting = []
    },
    /** This one has left the screen. Once more ends nothing: the next one may have come by then. */
    onDone(item: Shown<Item> | null): void {
      if (!item || item !== current.get()) return
      current.set(null)
      gate.leave(waiting[0])
      gap = setTimeout(advance, gapMs)
    },
    /** Takes items, until the returned function drops all there are. */
    start(): () => void {
      isActive = true
      return () => {
        clearTimeout(gap)
        waiting = []
        isActive = false
        isRunning = false
        current.set(null)
        gate.close()
      }
    },
  }
}

/**
 * One thing after another while `active`. `current` is the one to draw, by its `key`; `onDone` says that it has gone.
 * In a busy room it comes and goes together with what else has changed.
 */
export function useShowQueue<Item extends object>(active: boolean, options?: QueueOptions<Item>) {
  const [{ start, current, onDone, ...queue }] = useState(() => createShowQueue(options))
  const [drawn, setDrawn] = useState(current.get)
  useEffect(() => current.subscribe(() => useRoom.joinNext(() => setDrawn(current.get()))), [current])
  useEffect(() => {
    if (!active) return
    const stop = start()
    return () => {
      stop()
      // At once: it may be needed again before the next drawing.
      setDrawn(null)
    }
  }, [active, start])
  return { current: drawn, onDone: () => onDone(drawn), ...queue }
}
