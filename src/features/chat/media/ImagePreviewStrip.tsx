import { StyleSheet, View } from 'react-native'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { PhotoRow } from '@/ui/forms/PhotoRow'
import { spacing } from '@/ui/theme'
import { keepsKeyboard } from '../composer/ComposerBar'
import { MAX_IMAGES } from './useChatImages'

type Props = {
  images: readonly PickedFile[]
  /** More are on their way from the gallery. */
  isPicking: boolean
  onRemove: (index: number) => void
  onAdd: () => void
}

/** The photos that go out with the next message. */
export const ImagePreviewStrip = ({ images, isPicking, onRemove, onAdd }: Props) =>
  (images.length > 0 || isPicking) && (
    <View style={styles.strip}>
      <PhotoRow
        photos={images}
        size={64}
        inset={spacing.md}
        onRemove={onRemove}
        onAdd={images.length < MAX_IMAGES ? onAdd : undefined}
        isAdding={isPicking}
        press={keepsKeyboard}
      />
    </View>
  )

const styles = StyleSheet.create({ strip: { paddingHorizontal: spacing.md } })
