import type { ReactNode } from 'react'

export type SheetProps = {
  visible: boolean
  onClose: () => void
  kind: 'bottom' | 'card' | 'full'
  title?: string
  height?: number | `${number}%`
  minHeight?: number
  /** "Step 2 of 3" as a bar below the title. */
  step?: readonly [number, number]
  /** While it is busy nothing closes it. */
  busy?: boolean
  backdropCloses?: boolean
  footer?: ReactNode
  onClosed?: () => void
  children?: ReactNode
}

/** A sheet above the app: dim layer, header, insets, keyboard, back action. */
export function Sheet(_props: SheetProps) {
  return null
}
