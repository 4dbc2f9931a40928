import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

export type Place = 1 | 2 | 3

type PodiumProps<Row> = {
  /** The best first. Of more than three, the rest is left out. */
  rows: readonly Row[]
  /** Gets no row for a place that nobody has. */
  renderPlace: (place: Place, row: Row | undefined) => ReactNode
}

/** The second, the first, and the third. Screen readers and keyboards meet the first one first. */
export const Podium = <Row,>({ rows, renderPlace }: PodiumProps<Row>) => (
  <View style={styles.row}>
    <View style={styles.firstTwo}>
      {renderPlace(1, rows[0])}
      {renderPlace(2, rows[1])}
    </View>
    {renderPlace(3, rows[2])}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center' },
  // What stands out of the first one's column lies above the third.
  firstTwo: { zIndex: 1, flexDirection: 'row-reverse', alignItems: 'flex-end' },
})
