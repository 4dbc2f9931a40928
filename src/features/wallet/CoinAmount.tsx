import { Text } from 'react-native'
import { formatNumber, grouped } from '@/core/numbers'
import { CoinIcon } from '@/ui/pictures/CoinIcon'

export type CoinAmountProps = {
  value?: number
  size?: number
  /** "1.5K" in place of "1,500". */
  short?: boolean
}

/** Coins inside a line of text, and looks like it. */
export function CoinAmount({ value, size = 14, short }: CoinAmountProps) {
  return (
    <Text>
      <CoinIcon size={size} /> {short ? formatNumber(value) : grouped(value)}
    </Text>
  )
}
