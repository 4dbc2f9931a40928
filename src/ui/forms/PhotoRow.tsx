import { useRef } from 'react'
import { ActivityIndicator, Pressable, type PressableProps, ScrollView, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { Icon } from '../Icon'
import { FrescoImage } from '../pictures/FrescoImage'
import { REMOVE_REACH, RemoveButton } from '../RemoveButton'
import { colors, radius, spacing } from '../theme'

type PhotoRowProps = {
  photos: readonly { uri: string }[]
  /** Side of a thumbnail. */
  size: number
  /** How far the page's edges are: the row scrolls up to them. */
  inset: number
  /** Without it, all of them stay. */
  onRemove?: (index: number) => void
  /** Without it, there is no tile for more. */
  onAdd?: () => void
  isAdding?: boolean
  /** Of all its buttons. */
  press?: PressableProps
}

/** Thumbnails of picked photos. */
export function PhotoRow({ photos, size, inset, onRemove, onAdd, isAdding, press }: PhotoRowProps) {
  const t = useText('components')
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)
  const tile = [styles.tile, { width: size, height: size }]

  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      style={[styles.row, { marginHorizontal: -inset }]}
      contentContainerStyle={[styles.content, { paddingHorizontal: inset }]}
    >
      {photos.map(({ uri }, i) => (
        <View key={uri}>
          <FrescoImage source={uri} style={tile} />
          {onRemove && <RemoveButton onPress={() => onRemove(i)} {...press} />}
        </View>
      ))}
      {onAdd && (
        <Pressable
          role="button"
          aria-label={t('album.addPhoto')}
          disabled={isAdding}
          onPress={onAdd}
          style={({ pressed }) => [tile, styles.add, pressed && styles.pressed]}
          {...press}
        >
          {isAdding ? (
            <ActivityIndicator color={colors.textSecondary} />
          ) : (
            <Icon name="add" size={28} color={colors.textSecondary} />
          )}
        </Pressable>
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  // Beside something that grows it would share the room.
  row: { flexGrow: 0, flexShrink: 0 },
  content: { gap: spacing.md, paddingTop: REMOVE_REACH },
  tile: { borderRadius: radius.md },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.border,
  },
  pressed: { opacity: 0.6 },
})
