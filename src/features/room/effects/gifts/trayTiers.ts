import { bundledAssetUri } from '@/ui/bundledAssetUri'

const tier = (from: number, picture: string, color: string) => ({
  from,
  background: bundledAssetUri(`assets/room-fx/${picture}`),
  color,
})

/** How a row looks from so many coins on: its background, and the colour of its total. */
export const tiers = [
  tier(0, 'bg_0.png', '#FFFFFF'),
  tier(1000, 'bg_1.png', '#FFFFFF'),
  tier(5000, 'bg_2.png', '#FFFFFF'),
  tier(15_000, 'bg_3.webp', '#B8FFFB'),
  tier(30_000, 'bg_4.webp', '#ECC2FF'),
  tier(50_000, 'bg_5.webp', '#FFC2E7'),
  tier(100_000, 'bg_6.webp', '#FFE485'),
]

export const tierOf = (comboCoin: number): number =>
  Math.max(
    0,
    tiers.findLastIndex(({ from }) => comboCoin >= from),
  )
