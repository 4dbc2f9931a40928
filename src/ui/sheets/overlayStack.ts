import type { ReactNode } from 'react'
import { createStore } from 'zustand/vanilla'

export type OverlayHost = {
  /** Puts a layer on top, or replaces the one with this id where it stands. */
  present(id: string, node: ReactNode, onRequestClose?: () => void, isAway?: boolean, isShow?: boolean): void
  dismiss(id: string): void
  /** Asks the top layer in view to close. False when there is none. */
  closeTopOverlay(): boolean
}

export type OverlayEntry = {
  id: string
  node: ReactNode
  onRequestClose?: () => void
  /** People have gone on to another page. Until they are back, it waits out of view, with all that was typed. */
  isAway: boolean
  /** Only to look at: touches, keys and the way back are for what lies below. */
  isShow: boolean
}

/** The one that people use. */
export const topInView = (entries: readonly OverlayEntry[]): OverlayEntry | undefined =>
  entries.findLast(({ isAway, isShow }) => !isAway && !isShow)

/**
 * The layers above the app, the top one last. The list lies apart from the operations: a sheet reads
 * only those, so it isn't drawn again, and presented again, by presenting itself.
 */
export function createOverlayStack() {
  const layers = createStore<readonly OverlayEntry[]>(() => [])
  const change = (next: readonly OverlayEntry[]) => layers.setState(next, true)

  const host: OverlayHost = {
    present(id, node, onRequestClose, isAway = false, isShow = false) {
      const entry = { id, node, onRequestClose, isAway, isShow }
      const entries = layers.getState()
      const old = entries.find((other) => other.id === id)
      if (!old) return change([...entries, entry])
      if (old.node === node && old.onRequestClose === onRequestClose && old.isAway === isAway) return
      change(entries.map((other) => (other === old ? entry : other)))
    },
    dismiss(id) {
      const entries = layers.getState()
      const rest = entries.filter((entry) => entry.id !== id)
      if (rest.length < entries.length) change(rest)
    },
    closeTopOverlay() {
      const top = topInView(layers.getState())
      top?.onRequestClose?.()
      return top !== undefined
    },
  }

  return { layers, host }
}
