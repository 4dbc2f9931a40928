import type { PouchTier } from '@protocol/pouches'
import { grouped } from '@/core/numbers'
import { bundledAssetUri } from '@/ui/bundledAssetUri'

export const pouchPicture = (name: string): string => bundledAssetUri(`assets/images/pouch/${name}`)

export const bagPicture = (tier?: PouchTier): string => pouchPicture(tier === 'super' ? 'bag_lv4.webp' : 'bag_lv1.webp')

export const coinText = (coins: number | undefined): string => grouped(coins)
