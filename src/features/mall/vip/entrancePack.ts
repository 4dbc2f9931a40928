import { bundledAssetUri } from '@/ui/bundledAssetUri'

/** From the plainest to the richest. */
const packs = ['gold', 'platinum', 'diamond', 'glory', 'supreme'] as const

export type Pack = (typeof packs)[number]

const step = (value: number) => Math.min(Math.max(Math.floor(value) || 0, 0), packs.length - 1)

/** The look of somebody's ribbon: their VIP level or their wealth decides, whichever is worth more. */
export const entrancePack = (vipLevel: number, wealthLevel: number): Pack =>
  packs[Math.max(step(vipLevel - 1), step(wealthLevel / 10))] ?? 'gold'

/** Of its middle any length can be drawn. */
export function packArt(pack: Pack) {
  const part = (name: string) => bundledAssetUri(`assets/room-fx/entrance/${pack}/${name}.png`)
  return { left: part('left'), mid: part('mid'), right: part('right') }
}
