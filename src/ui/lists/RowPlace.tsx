import { createContext, type ReactNode, useContext, useEffect, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAfter } from '@/core/useAfter'
import { SURPRISE_MS } from '../sheets/pressShield'

const Row = createContext((_sends: boolean): void => {})
const AreOthersDrawn = createContext(false)

/** Around rows that come, go and move. What is drawn first takes presses at once. */
export function MovingRows({ count, children }: { count: number; children: ReactNode }) {
  const [isDrawn, setDrawn] = useState(false)
  useEffect(() => {
    if (count > 0) setDrawn(true)
  }, [count])
  return <AreOthersDrawn value={isDrawn}>{children}</AreOthersDrawn>
}

/** Around a row. If a button in it sends something, its first presses were meant for whoever stood there. */
export function RowPlace({ value, children }: { value: number; children: ReactNode }) {
  const isNew = useContext(AreOthersDrawn)
  const [sends, setSends] = useState(false)
  const [settled, settle] = useState(isNew ? undefined : value)
  useAfter(sends && SURPRISE_MS, () => settle(value), value)
  // Rows within a row move with it.
  useRowRests(sends)
  return (
    <Row value={setSends}>
      {/* Otherwise phones would build its content anew each time it rests, and again afterwards. */}
      <View collapsable={false} style={[styles.row, sends && settled !== value && styles.resting]}>
        {children}
      </View>
    </Row>
  )
}

/** For rows that send something. Those with a `useAction` or `useSpend` do it by themselves. */
export function useRowRests(sends = true): void {
  const setSends = useContext(Row)
  useLayoutEffect(() => {
    if (sends) setSends(true)
  }, [sends, setSends])
}

const styles = StyleSheet.create({
  // As high as its neighbours in a line.
  row: { flexGrow: 1 },
  // A finger on it still scrolls.
  resting: { pointerEvents: 'none' },
})
