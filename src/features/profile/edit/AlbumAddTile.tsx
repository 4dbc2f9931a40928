import { ActivityIndicator, Pressable, StyleSheet } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius } from '@/ui/theme'
import { TILE } from './albumOrder'

type AlbumAddTileProps = { onPress: () => void; uploading?: boolean; disabled?: boolean }

/** An empty place in the album. */
export function AlbumAddTile({ onPress, uploading = false, disabled = false }: AlbumAddTileProps) {
  const t = useText('components')
  return (
    <Pressable
      role="button"
      aria-label={t('album.addPhoto')}
      aria-busy={uploading}
      disabled={disabled || uploading}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed, disabled && !uploading && styles.disabled]}
    >
      {uploading ? (
        <ActivityIndicator size="small" color={colors.primary} />
      ) : (
        <Icon name="add" size={28} color={colors.primary} />
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tile: {
    width: TILE,
    height: TILE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.primaryBorder,
    borderRadius: radius.md,
    backgroundColor: palette.glass.soft,
  },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.4 },
})
