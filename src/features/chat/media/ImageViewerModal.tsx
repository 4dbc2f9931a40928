import { useDeferredValue, useState } from 'react'
import { useText } from '@/i18n/useText'
import { FullScreenImageViewer } from '@/ui/pictures/FullScreenImageViewer'

type Props = {
  /** Nothing is open without one. */
  imageUrl: string
  onClose: () => void
}

/** A picture of a conversation over the whole screen, which can be kept. */
export function ImageViewerModal({ imageUrl, onClose }: Props) {
  // Stays while it fades out. Most are never opened, and cost nothing until then.
  const [shown, setShown] = useState('')
  if (imageUrl && imageUrl !== shown) setShown(imageUrl)
  return shown !== '' && <Viewer url={shown} isOpen={imageUrl !== ''} onClose={onClose} />
}

function Viewer({ url, isOpen, onClose }: { url: string; isOpen: boolean; onClose: () => void }) {
  const t = useText('components')
  const save = {
    download: t('imageViewer.download'),
    saved: t('imageViewer.saved'),
    failed: t('imageViewer.saveFailed'),
  }
  // Only what was closed before fades in.
  const visible = useDeferredValue(isOpen, false)
  return <FullScreenImageViewer visible={visible} images={[{ url }]} save={save} onClose={onClose} />
}
