import { createContext, type ReactNode, useContext, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ROOM_WIDTH } from '@/features/visit/people/computeSeatLayout'
import type { useBehind } from '@/platform/screen/behind'
import type { Point } from './gifts/giftShow'

export type EffectSpace = {
  width: number
  height: number
  /** Of what is drawn for a width of 360. */
  scale: number
  /** From the window to this layer. */
  toLayer(point: Point): Point
}

const Space = createContext<EffectSpace | null>(null)

/** Sizes and places for whatever plays in an `EffectLayer`. */
export function useEffectSpace(): EffectSpace {
  const space = useContext(Space)
  if (!space) throw new Error('No EffectLayer around this effect')
  return space
}

type EffectLayerProps = {
  /** What `useBehind` gives. */
  behind?: ReturnType<typeof useBehind>
  children: ReactNode
}

/** Over the room, as wide as its column. Touches go through, but for parts that want them. */
export function EffectLayer({ behind, children }: EffectLayerProps) {
  const view = useRef<View>(null)
  const [space, setSpace] = useState<EffectSpace | null>(null)

  const measure = () =>
    view.current?.measureInWindow((left, top, pageWidth, height) => {
      // Nothing has a size while the room is hidden.
      if (pageWidth > 0 && height > 0) setSpace(spaceOf(left, top, pageWidth, height))
    })

  return (
    <View ref={view} onLayout={measure} style={styles.layer}>
      {space && (
        <Space value={space}>
          <View {...behind} style={[styles.column, { width: space.width }]}>
            {children}
          </View>
        </Space>
      )}
    </View>
  )
}

function spaceOf(left: number, top: number, pageWidth: number, height: number): EffectSpace {
  const width = Math.min(pageWidth, ROOM_WIDTH)
  const start = left + (pageWidth - width) / 2
  return { width, height, scale: width / 360, toLayer: ({ x, y }) => ({ x: x - start, y: y - top }) }
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', overflow: 'hidden', pointerEvents: 'box-none' },
  column: { flex: 1, pointerEvents: 'box-none' },
})
