import type { StyleProp, TextStyle } from 'react-native'
import { MaterialIcon } from '../MaterialIcon'
import { palette } from '../theme'

export type CoinIconProps = { size?: number; color?: string; style?: StyleProp<TextStyle> }

/** Stands beside every amount of coins. */
export function CoinIcon({ size = 18, color = palette.gold.base, style }: CoinIconProps) {
  return <MaterialIcon name="record-circle" size={size} color={color} style={style} />
}
