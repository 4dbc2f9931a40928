import { Text } from 'react-native'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { fmtCoins } from '../coinTexts'

/** Whole coins, inside a text that gives them their looks. */
export const CoinSum = ({ coins, size = 14 }: { coins: number | null | undefined; size?: number }) => (
  <Text>
    {fmtCoins(coins)}
    {'\u00A0'}
    <CoinIcon size={size} />
  </Text>
)
