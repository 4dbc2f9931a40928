import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import type { PickedFile } from '@/platform/pickMedia.types'
import { FrescoImage } from '@/ui/FrescoImage'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing } from '@/ui/theme'
import { keepsKeyboard } from '../ComposerBar'
import { MAX_IMAGES } from './useChatImages'

type Props = { images: readonly PickedFile[]; onRemove: (index: number) => void; onAdd: () => void }

/** The photos that go out with the next message. */
export function ImagePreviewStrip({ images, onRemove, onAdd }: Props) {
  const t = useText('components')
  if (images.length === 0) return null
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      {images.map(({ uri }, i) => (
        <View key={uri}>
          <FrescoImage source={uri} style={styles.tile} />
          <Pressable
            role="button"
            aria-label={t('chatDetail.removePhoto', 'Remove this photo')}
            hitSlop={spacing.s10}
            onPress={() => onRemove(i)}
            style={styles.remove}
            {...keepsKeyboard}
          >
            <Icon name="close-circle" size={20} color={colors.white} />
          </Pressable>
        </View>
      ))}
      {images.length < MAX_IMAGES && (
        <Pressable
          role="button"
          aria-label={t('chatDetail.addPhoto', 'Add a photo')}
          onPress={onAdd}
          style={[styles.tile, styles.add]}
          {...keepsKeyboard}
        >
          <Icon name="add" size={28} color={colors.textSecondary} />
        </Pressable>
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // It would share the page with the messages.
  strip: { flexGrow: 0, flexShrink: 0 },
  row: { gap: spacing.sm, paddingHorizontal: spacing.md, paddingTop: spacing.s10 },
  tile: { width: 64, height: 64, borderRadius: radius.md },
  remove: { position: 'absolute', top: -6, right: -6 },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.border,
  },
})
