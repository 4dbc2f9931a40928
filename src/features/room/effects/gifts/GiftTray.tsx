import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { createValueStore, useStoreValue } from '@/core/valueStore'
import { ArriveFlyer } from '../ArriveFlyer'
import { useEffectSpace } from '../EffectLayer'
import type { Point, TrayMessage } from './giftShow'
import { TrayRow } from './TrayRow'
import { changeTray, emptyTray, type TrayEvent } from './tray'
import type { TrayRowState, TraySlot } from './trayRows'

export type GiftTrayHandle = {
  push(message: TrayMessage): void
  /** Nothing of it stays or comes later. */
  clear(): void
}

type GiftTrayProps = {
  /** In the window. */
  top: number
  /** A gift sets off to the seats, from a point in the window. */
  onFlight(row: TraySlot, start: Point, message: TrayMessage): void
  ref: Ref<GiftTrayHandle>
}

/** What gifts take below the seats at the moment: others keep clear of them. */
export const shownTrayHeight = createValueStore(0)

/** The gifts that people are giving right now, in two rows below the seats. */
export function GiftTray({ top, onFlight, ref }: GiftTrayProps) {
  const { width, height, toLayer } = useEffectSpace()
  const [tray] = useState(() => createValueStore(emptyTray))
  const { rows, flyers, timers } = useStoreValue(tray)
  const layer = toLayer({ x: 0, y: 0 })
  const trayTop = top + layer.y

  function change(event: TrayEvent, now: number) {
    const { state, flights } = changeTray(tray.get(), event, now)
    tray.set(state)
    for (const { row, message } of flights) {
      onFlight(row, { x: gift.x - layer.x, y: top + rowTop(row, state.rows[0]) + gift.y }, message)
    }
  }

  useImperativeHandle(ref, () => ({
    push: (message) => change({ type: 'given', message }, performance.now()),
    clear: () => change({ type: 'cleared' }, performance.now()),
  }))

  const wakeAt = timers[0]?.at
  // Timers may come a moment early, and would find nothing to do.
  const wake = useEffectEvent((due: number) => change({ type: 'timePassed' }, Math.max(due, performance.now())))
  useEffect(() => {
    if (wakeAt === undefined) return
    const timer = setTimeout(() => wake(wakeAt), wakeAt - performance.now())
    return () => clearTimeout(timer)
  }, [wakeAt])

  const [upper, lower] = rows
  // Reckoned first, so that the upper row's gifts leave the lower one as it is drawn.
  const lowerTop = rowTop(1, upper)
  const shownHeight = lower ? lowerTop + ROW_HEIGHT : upper ? ROW_HEIGHT : 0
  useEffect(() => {
    shownTrayHeight.set(shownHeight)
    return () => shownTrayHeight.set(0)
  }, [shownHeight])
  return (
    <View style={styles.layer}>
      <View style={[styles.tray, { top: trayTop }]}>
        {upper && <TrayRow key={upper.mountKey} st={upper} top={0} />}
        {lower && <TrayRow key={lower.mountKey} st={lower} top={lowerTop} />}
      </View>
      {flyers.map(({ key, imageUrl, alt }) => (
        <ArriveFlyer
          key={key}
          imageUrl={imageUrl}
          alt={alt}
          from={{ x: width - 56, y: height - 96 }}
          to={{ x: gift.x, y: trayTop + gift.y }}
        />
      ))}
    </View>
  )
}

const ROW_HEIGHT = 60
/** Below the seats, with two rows. */
export const TRAY_SPACE = 16 + 50 + ROW_HEIGHT

/** Centre of a row's gift. */
const gift: Point = { x: 155, y: 30 }

/** The lower row moves up while it is alone. */
function rowTop(row: TraySlot, upper: TrayRowState | null): number {
  if (row === 0) return 0
  return upper ? 50 : -10
}

const styles = StyleSheet.create({
  // In a wide window rows would start in the middle of nowhere.
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  tray: { position: 'absolute', left: 0, right: 0, height: 120 },
})
