import type { IconName } from '@/ui/Icon'
import { glass, type Ink, paper } from '@/ui/theme'

export type CommentLook = {
  ink: Ink
  /** Beside what couldn't be done. */
  failure: IconName
}

export const sheetLook: CommentLook = { ink: paper, failure: 'close-circle-outline' }
export const pageLook: CommentLook = { ink: glass, failure: 'alert-circle-outline' }
