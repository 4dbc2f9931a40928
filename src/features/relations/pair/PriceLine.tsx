import { Text } from 'react-native'
import { CoinIcon } from '@/ui/pictures/CoinIcon'

/** A line about a price, behind a coin. */
export const PriceLine = ({ text }: { text: string }) => (
  <Text>
    <CoinIcon size={12} />
    {` ${text}`}
  </Text>
)
