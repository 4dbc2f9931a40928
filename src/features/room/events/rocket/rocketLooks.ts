import { bundledAssetUri } from '@/ui/bundledAssetUri'

export const rocketPicture = (name: string): string => bundledAssetUri(`assets/room-fx/rocket/${name}`)

/** It moves. */
export const levelPicture = (level: number): string => rocketPicture(`icon_lv${level}.webp`)
