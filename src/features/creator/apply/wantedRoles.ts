import type { WantedRole } from '@protocol/creator'
import { bundledAssetUri } from '@/ui/bundledAssetUri'

/** What people can apply for, in the order of the cards. */
export const WANTED_ROLES: readonly WantedRole[] = ['broadcaster', 'coindealer', 'agency_owner']

export const rolePictures: Record<WantedRole, string> = {
  broadcaster: bundledAssetUri('assets/images/creator/microphone.png'),
  coindealer: bundledAssetUri('assets/images/coins/coins-6.webp'),
  agency_owner: bundledAssetUri('assets/images/creator/house.png'),
}

export const isWantedRole = (role: unknown): role is WantedRole => WANTED_ROLES.includes(role as WantedRole)
