import type { StoreItem } from '@protocol/mall'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ThemeMedia } from '@/features/mall/shop/ThemeMedia'
import { CoinAmount } from '@/features/wallet/CoinAmount'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { colors, gradients, radius, spacing, typography } from '@/ui/theme'
import { useRest } from '@/ui/useRest'
import { storeTheme, type ThemeChange } from './useThemeChange'
import { useThemePurchase } from './useThemePurchase'

type ThemePreviewProps = {
  theme: StoreItem | null
  isOwned: (theme: StoreItem) => boolean
  change: ThemeChange
  onClose: () => void
}

/** A theme over the whole screen, as the room would show it. */
export function ThemePreview({ theme, isOwned, change, onClose }: ThemePreviewProps) {
  // It is still there while it fades out.
  const [shown, setShown] = useState(theme)
  if (theme && theme !== shown) setShown(theme)
  return (
    <OverlaySheet visible={theme !== null} animationType="fade" onRequestClose={onClose}>
      {shown && <Preview theme={shown} isOwned={isOwned(shown)} change={change} onClose={onClose} />}
    </OverlaySheet>
  )
}

type PreviewProps = { theme: StoreItem; isOwned: boolean } & Pick<ThemePreviewProps, 'change' | 'onClose'>

function Preview({ theme, isOwned, change, onClose }: PreviewProps) {
  const t = useText('liveRoom')
  const insets = useSafeAreaInsets()
  const rest = useRest()
  const { run: buy } = useThemePurchase(theme, change)
  const { name, validityDays, coinPrice } = theme

  const decide = () => {
    onClose()
    if (isOwned) change.run(storeTheme(theme))
    else buy()
  }
  return (
    <FocusedView role="dialog" aria-modal aria-label={name} style={styles.page}>
      <ThemeMedia uri={theme.imageUrl} spinner="large" failure={<Failure />} />
      <Pressable
        role="button"
        aria-label={t('common:buttons.close')}
        onPress={onClose}
        style={({ pressed }) => [styles.close, { top: insets.top + spacing.md }, pressed && styles.pressed]}
      >
        <Icon name="close" size={24} color={colors.white} />
      </Pressable>
      <View style={[styles.bar, { paddingBottom: insets.bottom + spacing.lg }]}>
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {validityDays ? <Text style={styles.days}>{t('themeSelector.days', { count: validityDays })}</Text> : null}
        </View>
        <Pressable role="button" onPress={decide} style={({ pressed }) => [rest, pressed && styles.pressed]}>
          <GradientBox colors={gradients.brandSoft} style={styles.button}>
            <Text style={styles.buttonText}>
              {isOwned ? t('themeSelector.apply') : <CoinAmount value={coinPrice} size={16} short />}
            </Text>
          </GradientBox>
        </Pressable>
      </View>
    </FocusedView>
  )
}

function Failure() {
  const t = useText('liveRoom')
  return (
    <View style={styles.failure}>
      <Icon name="alert-circle-outline" size={48} color={colors.textSecondary} />
      <Text style={styles.days}>{t('themeSelector.previewFailed')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  close: {
    position: 'absolute',
    right: spacing.lg,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: colors.overlay,
  },
  pressed: { opacity: 0.7 },
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.lg,
    padding: spacing.lg,
    backgroundColor: colors.overlay,
  },
  words: { flex: 1 },
  name: { ...typography.h2, color: colors.text },
  days: { ...typography.bodySm, color: colors.textSecondary },
  button: {
    minWidth: 96,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: spacing.lg,
    borderRadius: radius.md,
  },
  buttonText: { ...typography.bodyLg, fontWeight: typography.weight.bold, textAlign: 'center', color: colors.white },
  failure: { alignItems: 'center', gap: spacing.sm },
})
