import type { KnowIconFont } from './knowIconFont.types'

/** It came with the app. */
export const knowIconFont: KnowIconFont = () => {}
