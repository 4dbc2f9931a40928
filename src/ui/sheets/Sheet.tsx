import { type ReactNode, useState } from 'react'
import type { Ink } from '../theme'
import { usePresence } from '../usePresence'
import { useOverlayLayer } from './OverlayHost'
import { useShieldWhenLeaving } from './pressShield'
import { SheetFrame } from './SheetFrame'
import { HoldSheet } from './useHoldSheet'

export type SheetProps = {
  visible: boolean
  onClose: () => void
  kind: 'bottom' | 'card' | 'full'
  title?: string
  /** Names a sheet without a title. Such a one has a button of its own that closes it, or `lacksClose`. */
  label?: string
  lacksClose?: boolean
  /** Only a full sheet has room for it: such a one has the header of a page. */
  subtitle?: string
  /** Across the upper edge of a bottom sheet or card, behind title and content: the address of a picture. */
  art?: string
  /** Its height by its width. Without it, it is as high as a title. */
  artRatio?: number
  /** Of a full sheet that isn't dark. */
  ink?: Ink
  /** Before and after the title. */
  left?: ReactNode
  right?: ReactNode
  height?: number | `${number}%`
  /** Of the content, so that the sheet doesn't jump when more of it arrives. */
  minHeight?: number
  /** "Step 2 of 3" as a bar below the title. */
  step?: readonly [number, number]
  /** Where the arrow leads. A full sheet without it closes; others have no arrow then. */
  onBack?: () => void
  /** While it is busy nothing closes it. Its children can say so themselves: `useHoldSheet`. */
  busy?: boolean
  backdropCloses?: boolean
  /** Sits on the upper edge of a bottom sheet or card, half of it outside. */
  crown?: { height: number; node: ReactNode }
  /** False when the children scroll by themselves. Lists fill the sheet, so give it a `height`. */
  scrolls?: boolean
  footer?: ReactNode
  onClosed?: () => void
  children?: ReactNode
}

/**
 * A sheet above the app: dim layer, header, insets, keyboard, back action.
 * Its children don't see the screen's context, so they open pages with `go`.
 */
export function Sheet({ visible, onClose, onClosed, busy = false, ...frame }: SheetProps) {
  // Several parts of it may be sending.
  const [holders, setHolders] = useState(0)
  const [hold] = useState(() => (isHeld: boolean) => setHolders((count) => count + (isHeld ? 1 : -1)))
  const isBusy = busy || holders > 0
  const { mounted, progress } = usePresence(visible, { inMs: 220, outMs: 220, onGone: onClosed })
  // It can still be touched while it leaves.
  const close = () => {
    if (visible && !isBusy) onClose()
  }

  useShieldWhenLeaving(visible)

  useOverlayLayer(
    mounted && (
      <HoldSheet value={hold}>
        <SheetFrame {...frame} isLeaving={!visible} busy={isBusy} progress={progress} onClose={close} />
      </HoldSheet>
    ),
    close,
  )
  return null
}
