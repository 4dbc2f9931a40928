import { createContext, type ReactNode, useContext, useEffect, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { onBack } from '@/platform/onBack'
import { createOverlayStack, type OverlayHost } from './overlayStack'

const OverlayContext = createContext<OverlayHost | null>(null)

/** Holds the layers above the app: sheets, pickers, menus. They see only the providers above this one. */
export function OverlayProvider({ children }: { children: ReactNode }) {
  const [{ layers, host }] = useState(createOverlayStack)
  const entries = useStore(layers)

  return (
    <OverlayContext value={host}>
      {children}
      {entries.length > 0 && (
        <View style={styles.host}>
          {entries.map(({ id, node }) => (
            <OverlayLayer key={id} onBackAction={host.closeTopOverlay}>
              {node}
            </OverlayLayer>
          ))}
        </View>
      )}
    </OverlayContext>
  )
}

/**
 * Each layer listens for itself, from the moment it appears. A single listener of the provider would be older
 * than those of the pages, and so asked after them: back would leave the page under an open sheet.
 */
function OverlayLayer({ onBackAction, children }: { onBackAction: () => boolean; children: ReactNode }) {
  useEffect(() => onBack(onBackAction), [onBackAction])
  return <View style={styles.layer}>{children}</View>
}

export function useOverlayHost(): OverlayHost {
  const host = useContext(OverlayContext)
  if (!host) throw new Error('useOverlayHost must be used inside <OverlayProvider>')
  return host
}

let lastId = 0
const nextId = () => `overlay_${++lastId}`

/** Draws `node` as a layer of its own, in the place it had when it first appeared. Without a node there is none. */
export function useOverlayLayer(node: ReactNode, onRequestClose?: () => void): void {
  const host = useOverlayHost()
  const [id] = useState(nextId)

  // After every drawing and before it is painted, so that the layer never lags behind its screen.
  useLayoutEffect(() => {
    if (node) host.present(id, node, onRequestClose)
    else host.dismiss(id)
  }, [host, id, node, onRequestClose])

  useLayoutEffect(() => () => host.dismiss(id), [host, id])
}

const fill = { position: 'absolute', inset: 0, pointerEvents: 'box-none' } as const
const styles = StyleSheet.create({
  host: { ...fill, zIndex: 100000 },
  layer: fill,
})
