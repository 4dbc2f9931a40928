import { PixelRatio, Platform } from 'react-native'

/** For lists in which news moves nothing that somebody reads. Whoever is this near to where it appears sees it come. */
export const keptPlace = (near: number) => ({
  minIndexForVisible: 0,
  // Android measures it in the screen's own, smaller points.
  autoscrollToTopThreshold: Platform.OS === 'android' ? PixelRatio.getPixelSizeForLayoutSize(near) : near,
})

/**
 * Android keeps no place in a list that is too short to be scrolled, or lies below another page or a room. The list would wait
 * for it, and no longer tell what is in view.
 */
export const KEEPS_PLACE_ANYWHERE: boolean = Platform.OS !== 'android'
