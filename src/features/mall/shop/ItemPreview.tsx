import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { Icon } from '@/ui/Icon'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { ItemOnSelf, isForSelf } from './ItemOnSelf'
import { getDisplayUrl, type MallItem } from './mallItems'
import { ThemeMedia } from './ThemeMedia'

type ItemPreviewProps = { item: MallItem; visible: boolean; onClose: () => void }

/** Something of the mall as it would look on whoever is signed in. */
export function ItemPreview({ item, visible, onClose }: ItemPreviewProps) {
  const t = useText('common')
  const insets = useSafeAreaInsets()
  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={onClose}>
      <FocusedView role="dialog" aria-modal aria-label={item.name} style={styles.page}>
        {isForSelf(item) ? (
          <>
            <ItemOnSelf item={item} size={PICTURE} />
            <Text numberOfLines={1} style={styles.name}>
              {item.name}
            </Text>
          </>
        ) : (
          <OnScreen item={item} bottom={insets.bottom} />
        )}
        <Pressable
          role="button"
          aria-label={t('buttons.close')}
          onPress={onClose}
          style={({ pressed }) => [styles.close, { top: insets.top + spacing.md }, pressed && styles.pressed]}
        >
          <Icon name="close" size={28} color={colors.white} />
        </Pressable>
      </FocusedView>
    </OverlaySheet>
  )
}

/** What rooms show on their whole page. */
function OnScreen({ item, bottom }: { item: MallItem; bottom: number }) {
  const url = getDisplayUrl(item, 'animation')
  return (
    <>
      {item.type === 'theme' ? (
        <ThemeMedia
          uri={url}
          spinner="large"
          failure={<Icon name="image-outline" size={48} color={colors.textMuted} />}
        />
      ) : (
        <EffectMedia uri={url} loops={0} muted={false} style={StyleSheet.absoluteFill} />
      )}
      <View style={[styles.band, { bottom: bottom + spacing.huge }]}>
        <Text numberOfLines={1} style={styles.bandName}>
          {item.name}
        </Text>
      </View>
    </>
  )
}

const PICTURE = 121
const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xl,
    backgroundColor: 'rgba(2,6,10,0.96)',
  },
  close: {
    position: 'absolute',
    right: spacing.lg,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: palette.overlay.base,
  },
  pressed: { opacity: 0.7 },
  name: { ...typography.h3, maxWidth: '80%', color: colors.textSecondary },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    padding: spacing.md,
    backgroundColor: palette.overlay.base,
  },
  bandName: { ...typography.h2, color: colors.text },
})
