import type { CropRect } from '@protocol/rooms'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { OverlaySheet } from '../sheets/OverlaySheet'
import type { QuestionSheetProps } from '../sheets/questionStore'
import { MediaCropper, type MediaCropperProps } from './MediaCropper'

type CropQuestion = { file: PickedFile } & Pick<MediaCropperProps, 'aspect' | 'round' | 'title'>

/** Asks for the part of a file to show. */
export function CropSheet({
  question: { file, ...frame },
  visible,
  answer,
  onClosed,
}: { question: CropQuestion } & QuestionSheetProps<CropRect>) {
  const { uri, type, width, height } = file
  const cancel = () => answer(null)
  return (
    <OverlaySheet visible={visible} onRequestClose={cancel} onDismissed={onClosed}>
      <MediaCropper
        {...frame}
        {...{ uri, width, height }}
        isVideo={type.startsWith('video/')}
        onCancel={cancel}
        onConfirm={answer}
      />
    </OverlaySheet>
  )
}
