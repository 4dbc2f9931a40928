import { type StyleProp, Text, type TextStyle } from 'react-native'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { useCurrency } from './useCurrency'

export const BEAN_COLOR = '#D9A066'

export type BeanIconProps = { size?: number; color?: string; style?: StyleProp<TextStyle> }

export function BeanIcon({ size = 16, color = BEAN_COLOR, style }: BeanIconProps) {
  return <MaterialIcon name="seed" size={size} color={color} style={style} />
}

export type BeanAmountProps = {
  /** In dollars. */
  value: unknown
  decimals?: number
  size?: number
  color?: string
  /** A price of coins. */
  sell?: boolean
}

/** Stands inside a line of text, and looks like it. */
export function BeanAmount({ value, decimals, size = 16, color, sell }: BeanAmountProps) {
  const { beansNumber, isUSD, unitFlag } = useCurrency()
  return (
    <Text>
      {beansNumber(value, decimals, sell)}
      {'\u00A0'}
      <BeanIcon size={size} color={color} />
      {!isUSD && <Text style={{ fontSize: Math.round(size * 0.8) }}>{unitFlag}</Text>}
    </Text>
  )
}
