import type { StyleProp, TextStyle } from 'react-native'

/** Stands beside every amount of coins. */
export function CoinIcon(_props: { size?: number; color?: string; style?: StyleProp<TextStyle> }) {
  return null
}
