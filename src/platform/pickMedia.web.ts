import type { PickMedia } from './pickMedia.types'

export const pickMedia: PickMedia = async () => []
