export type FullScreenImageViewerProps = {
  visible: boolean
  images: readonly { url?: string; uri?: string }[]
  initialIndex?: number
  onClose: () => void
}

/** Pictures over the whole screen, to swipe through. */
export function FullScreenImageViewer(_props: FullScreenImageViewerProps) {
  return null
}
