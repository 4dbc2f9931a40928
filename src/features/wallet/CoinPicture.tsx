import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'

export const COIN_PICTURES = 6

/** From a handful (1) to an open chest (6). */
export function CoinPicture({ step, size }: { step: number; size: number }) {
  return (
    <FrescoImage
      source={bundledAssetUri(`assets/images/coins/coins-${step}.webp`)}
      resizeMode="contain"
      style={{ width: size, height: size }}
    />
  )
}
