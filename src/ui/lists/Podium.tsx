import { Fragment, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

export type Place = 1 | 2 | 3

type PodiumProps<Row> = {
  /** The best first. Of more than three, the rest is left out. */
  rows: readonly Row[]
  /** Gets no row for a place that nobody has. */
  renderPlace: (place: Place, row: Row | undefined) => ReactNode
}

const order: readonly Place[] = [2, 1, 3]

/** The second, the first, and the third. */
export const Podium = <Row,>({ rows, renderPlace }: PodiumProps<Row>) => (
  <View style={styles.row}>
    {order.map((place) => (
      <Fragment key={place}>{renderPlace(place, rows[place - 1])}</Fragment>
    ))}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center' },
})
