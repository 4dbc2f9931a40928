import { Text } from 'react-native'
import { isolate } from '@/i18n/isolate'
import { CoinIcon } from '@/ui/pictures/CoinIcon'

/** A line about a price, behind a coin. */
export const PriceLine = ({ text }: { text: string }) => (
  <Text>
    <CoinIcon size={12} />
    {` ${isolate(text)}`}
  </Text>
)
