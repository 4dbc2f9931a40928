import type { StyleProp, ViewStyle } from 'react-native'
import { EffectMedia } from '@/ui/EffectMedia'
import { useCpAssetUrl } from './cpAssets'

/** Art of the relations, by the name of its slot. Nothing while the server has none. */
export function CpSlotImage({ slot, style }: { slot: string; style?: StyleProp<ViewStyle> }) {
  const uri = useCpAssetUrl(slot)
  return uri && <EffectMedia uri={uri} loops={0} style={style} />
}
