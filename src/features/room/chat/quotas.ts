import type { StoreItem } from '@protocol/mall'
import { textIn } from '@/core/records'
import { roomLayers } from '@/features/visit/roomLayers'
import { closeChatInput } from './chatInput'

/** Those on sale. */
export const packsIn = ({ packs }: Record<string, unknown>): StoreItem[] =>
  Array.isArray(packs) ? packs.filter((pack) => textIn(pack, '_id')) : []

/** On a button for what people have rights to. */
export const rightsLabel = (quota: number): string => (quota > 99 ? '99+' : `x${quota}`)

/** The sheet needs the keyboard's place. Once it closes, the input is there again. */
export function openPacks(layer: 'flyingPacks' | 'imagePacks'): void {
  closeChatInput()
  roomLayers.open(layer)
}
