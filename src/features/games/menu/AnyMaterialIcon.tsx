import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { knowIconFont } from '@/platform/knowIconFont'

knowIconFont(MaterialCommunityIcons)

const { glyphMap } = MaterialCommunityIcons
const isGlyph = (name: string): name is keyof typeof glyphMap => Object.hasOwn(glyphMap, name)

export type AnyIconProps = { name: string; size: number; color: string }

/** One of all 7,000, by whatever name the service sends. The table behind it is large: load this file late. */
export const AnyMaterialIcon = ({ name, ...look }: AnyIconProps) => (
  <MaterialCommunityIcons aria-hidden name={isGlyph(name) ? name : 'gamepad-variant'} {...look} />
)
