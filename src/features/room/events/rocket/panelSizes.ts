import { useWindowDimensions } from 'react-native'
import { spacing } from '@/ui/theme'

/** Between tabs, and between rewards. */
export const PANEL_GAP = 8
/** No sheet is wider. */
const WIDEST = 560

/** Of a sheet: its lines and the space beside its content. */
const EDGES = 2 * (1 + spacing.lg)

export const usePanelWidth = (): number => Math.min(useWindowDimensions().width, WIDEST) - EDGES

/** Five stand side by side. Fewer fill the row. */
export function tabWidth(count: number, panelWidth: number): number {
  const n = Math.min(5, Math.max(1, count))
  return Math.floor((panelWidth - (n - 1) * PANEL_GAP) / n)
}
