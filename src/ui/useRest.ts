import type { ViewStyle } from 'react-native'
import { IMPATIENT_MS } from './sheets/pressShield'
import { useLasting } from './useLasting'

/**
 * Style of what one tap pays for, gives away or makes heard. While it is new it takes none: people still mean what was
 * there before. A plain view needs `collapsable={false}`, or phones put all that lies in it anew when the rest ends.
 */
export const useRest = (isThere = true, ms = IMPATIENT_MS): ViewStyle | undefined =>
  useLasting(isThere, ms) ? undefined : resting

const resting: ViewStyle = { pointerEvents: 'none' }
