/*
 * Importing this adds the emoji picker to the room's layers.
 */
import { roomLayers } from '@/features/visit/roomLayers'
import { EmojiSelector } from './EmojiSelector'

roomLayers.add({ id: 'emojis', order: 110, Component: EmojiSelector })
