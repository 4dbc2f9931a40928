import { createContext, type ReactNode, useContext, useEffect, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { useBehind } from '@/platform/behind'
import { onBack } from '@/platform/onBack'
import { createOverlayStack, type OverlayHost } from './overlayStack'
import { PressShield } from './pressShield'

type OverlayStack = ReturnType<typeof createOverlayStack>

const OverlayContext = createContext<OverlayStack | null>(null)

/** Holds the layers above the app: sheets, pickers, menus. They see only the providers above this one. */
export function OverlayProvider({ children }: { children: ReactNode }) {
  const [stack] = useState(createOverlayStack)
  const entries = useStore(stack.layers)

  return (
    <OverlayContext value={stack}>
      {children}
      {entries.length > 0 && (
        <View style={styles.host}>
          {entries.map(({ id, node }) => (
            <OverlayLayer key={id} isTop={id === entries.at(-1)?.id} onBackAction={stack.host.closeTopOverlay}>
              {node}
            </OverlayLayer>
          ))}
        </View>
      )}
      <PressShield style={styles.shield} />
    </OverlayContext>
  )
}

type OverlayLayerProps = { isTop: boolean; onBackAction: () => boolean; children: ReactNode }

/**
 * Each layer listens for itself, from the moment it appears. A single listener of the provider would be older
 * than those of the pages, and so asked after them: back would leave the page under an open sheet.
 */
function OverlayLayer({ isTop, onBackAction, children }: OverlayLayerProps) {
  useEffect(() => onBack(onBackAction), [onBackAction])
  return (
    <View {...useBehind(!isTop)} style={styles.layer}>
      {children}
    </View>
  )
}

function useOverlayStack(): OverlayStack {
  const stack = useContext(OverlayContext)
  if (!stack) throw new Error('useOverlayHost must be used inside <OverlayProvider>')
  return stack
}

export const useOverlayHost = (): OverlayHost => useOverlayStack().host

/** True while something lies above the pages. */
export const useHasLayers = (): boolean => useStore(useOverlayStack().layers, hasAny)

/** Props of what lies below all layers: out of reach while there is one. */
export const useBelowLayers = () => useBehind(useHasLayers())

const hasAny = (layers: readonly unknown[]) => layers.length > 0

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
  // In browsers, the second click would mark the texts below it.
  shield: { position: 'absolute', inset: 0, zIndex: 100002, userSelect: 'none' },
})
