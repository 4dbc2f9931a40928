import { NavigationContext } from '@react-navigation/native'
import { createContext, type ReactNode, useContext, useEffect, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { useBusy } from '@/core/busy'
import { useInFront } from '@/core/pages/useInFront'
import { useBehind } from '@/platform/screen/behind'
import { onBack } from '@/platform/screen/onBack'
import { outOfSight } from '@/platform/screen/outOfSight'
import { useKeyboardAway } from '@/platform/screen/useKeyboardAway'
import { LineBoundary } from '../lists/LineBoundary'
import { createOverlayStack, type OverlayEntry, type OverlayHost, topInView } from './overlayStack'
import { PressShield, SecondTapShield } from './pressShield'

type OverlayStack = ReturnType<typeof createOverlayStack>

const OverlayContext = createContext<OverlayStack | null>(null)

/** True around layers whose page is covered, for those that stand in no page themselves. */
export const AreLayersAway = createContext(false)

/** Holds the layers above the app: sheets, pickers, menus. They see only the providers above this one. */
export function OverlayProvider({ children }: { children: ReactNode }) {
  const [stack] = useState(createOverlayStack)
  const entries = useStore(stack.layers)
  const top = topInView(entries)
  useBusy('sheet', top !== undefined)

  return (
    <OverlayContext value={stack}>
      {children}
      {entries.length > 0 && (
        <View style={styles.host}>
          {entries.map((entry) => (
            <OverlayLayer
              key={entry.id}
              isTop={entry === top}
              isAway={entry.isAway}
              onBackAction={stack.host.closeTopOverlay}
            >
              <LineBoundary onFail={() => dropLayer(stack.host, entry)}>{entry.node}</LineBoundary>
              {!entry.isShow && <SecondTapShield />}
            </OverlayLayer>
          ))}
        </View>
      )}
      <PressShield style={styles.shield} />
    </OverlayContext>
  )
}

/** Nobody could press anything below an empty one. */
function dropLayer(host: OverlayHost, { id, onRequestClose }: OverlayEntry): void {
  onRequestClose?.()
  host.dismiss(id)
}

type OverlayLayerProps = { isTop: boolean; isAway: boolean; onBackAction: () => boolean; children: ReactNode }

/**
 * Each layer listens for itself, from the moment it appears. A single listener of the provider would be older
 * than those of the pages, and so asked after them: back would leave the page under an open sheet.
 */
function OverlayLayer({ isTop, isAway, onBackAction, children }: OverlayLayerProps) {
  useEffect(() => (isAway ? undefined : onBack(onBackAction)), [isAway, onBackAction])
  const [wasSeen, setSeen] = useState(!isAway)
  if (!isAway && !wasSeen) setSeen(true)
  // A field in it would keep its keyboard, in front of the page that people have gone on to. Before anybody has seen the
  // layer, the keyboard belongs to that page.
  useKeyboardAway(isAway && wasSeen)
  return (
    <View {...useBehind(!isTop)} style={[styles.layer, isAway && styles.away]}>
      <AreLayersAway value={isAway}>{children}</AreLayersAway>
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

const hasAny = (layers: readonly OverlayEntry[]) => topInView(layers) !== undefined

let lastId = 0
const nextId = () => `overlay_${++lastId}`

/**
 * Draws `node` as a layer of its own, in the place it had when it first appeared. Without a node there is none.
 * `isShow`: it is only to look at, and people go on below.
 */
export function useOverlayLayer(node: ReactNode, onRequestClose?: () => void, isShow = false): void {
  const host = useOverlayHost()
  const [id] = useState(nextId)
  const isAway = useIsAway()

  // After every drawing and before it is painted, so that the layer never lags behind its screen.
  useLayoutEffect(() => {
    if (node) host.present(id, node, onRequestClose, isAway, isShow)
    else host.dismiss(id)
  }, [host, id, node, onRequestClose, isAway, isShow])

  useLayoutEffect(() => () => host.dismiss(id), [host, id])
}

/** Notices lead to other pages while a sheet is open. It belongs to the page it was opened on. */
export function useIsAway(): boolean {
  const isOfPage = useContext(NavigationContext) !== undefined
  const isInFront = useInFront()
  return useContext(AreLayersAway) || (isOfPage && !isInFront)
}

const fill = { position: 'absolute', inset: 0, pointerEvents: 'box-none' } as const
const styles = StyleSheet.create({
  host: { ...fill, zIndex: 100000 },
  layer: fill,
  away: outOfSight,
  // In browsers, the second click would mark the texts below it.
  shield: { position: 'absolute', inset: 0, zIndex: 100002, userSelect: 'none' },
})
