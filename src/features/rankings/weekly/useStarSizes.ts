import { useWindowDimensions } from 'react-native'

/** In a wide window the plates would grow beyond their pictures. */
const WIDEST = 480

/** Margins of a panel's content, with its edge. */
export const PANEL_PAD = 10

/** How wide the page's column is, what stands between its margins, and within a panel there. */
export function useStarSizes() {
  const page = Math.min(useWindowDimensions().width, WIDEST)
  const content = page - 28
  return { page, content, inner: content - 2 * PANEL_PAD }
}
