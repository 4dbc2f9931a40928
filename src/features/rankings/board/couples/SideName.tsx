/*
 * Draws one name on a single line, in the colour that `nameColors` holds for its side. For a null
 * person, name and level are passed on as undefined.
 */
import { StyleSheet } from 'react-native'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import type { Person } from '@/features/people/toPerson'
import { typography } from '@/ui/theme'
import { nameColors } from './coupleArt'

/** One of the two: 0 stands on the left. */
export const SideName = ({ person, side }: { person: Person | null; side: 0 | 1 }) => (
  <ColoredUsername
    username={person?.name}
    vipLevel={person?.vip}
    numberOfLines={1}
    animated={false}
    style={[styles.name, { color: nameColors[side] }]}
  />
)

const styles = StyleSheet.create({ name: { ...typography.caption } })
