import { useText } from '@/i18n/useText'
import { FullScreenImageViewer } from '@/ui/pictures/FullScreenImageViewer'

type RoomImageProps = { visible: boolean; params?: { url: string }; close: () => void }

/** A picture of the chat, alone. */
export function RoomImage({ visible, params, close }: RoomImageProps) {
  const t = useText('components')
  const save = {
    download: t('imageViewer.download'),
    saved: t('imageViewer.saved'),
    failed: t('imageViewer.saveFailed'),
  }
  return <FullScreenImageViewer visible={visible} images={params ? [params] : []} save={save} onClose={close} />
}
