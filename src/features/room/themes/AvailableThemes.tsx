import type { StoreItem } from '@protocol/mall'
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { ThemeImage } from '@/features/mall/shop/ThemeImage'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { pressedState } from '@/platform/screen/pressedState'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { StateView } from '@/ui/StateView'
import { colors, radius, spacing } from '@/ui/theme'
import { ThemeGrid } from './ThemeGrid'
import { DEFAULT_LOOK, storeTheme, type ThemeChange } from './useThemeChange'

type AvailableThemesProps = { themes: readonly StoreItem[]; change: ThemeChange; onBrowse: () => void }

/** What the room can wear at once. */
export function AvailableThemes({ themes, change, onBrowse }: AvailableThemesProps) {
  const t = useText('liveRoom')
  if (themes.length === 0) {
    const browse = <Button kind="outline" label={t('themeSelector.browseStore')} onPress={onBrowse} />
    return <StateView icon="color-palette-outline" title={t('themeSelector.noAvailable')} action={browse} />
  }
  return (
    <ThemeGrid
      themes={themes}
      columns={3}
      renderItem={(theme) => <Tile theme={theme} change={change} />}
      footer={<ResetButton change={change} />}
    />
  )
}

function Tile({ theme, change: { run, busy, arg } }: { theme: StoreItem; change: ThemeChange }) {
  const t = useText('liveRoom')
  const isCurrent = useRoom((room) => room.theme?._id === theme._id)
  const isOnTheWay = arg?.theme?._id === theme._id
  return (
    <Pressable
      role="button"
      aria-label={theme.name || t('host.theme')}
      {...pressedState(isCurrent)}
      aria-busy={isOnTheWay}
      disabled={busy}
      onPress={() => run(storeTheme(theme))}
      style={({ pressed }) => [styles.tile, isCurrent && styles.current, pressed && styles.pressed]}
    >
      <ThemeImage theme={theme} style={styles.picture} />
      {isOnTheWay ? (
        <View style={[styles.mark, styles.dim]}>
          <ActivityIndicator color={colors.white} />
        </View>
      ) : (
        isCurrent && (
          <View style={styles.mark}>
            <Icon name="checkmark-circle" size={40} color={colors.primary} />
          </View>
        )
      )}
    </Pressable>
  )
}

function ResetButton({ change: { run, busy, arg } }: { change: ThemeChange }) {
  const t = useText('liveRoom')
  const hasTheme = useRoom(({ theme }) => theme !== null)
  if (!hasTheme) return null
  return (
    <View style={styles.reset}>
      <Button
        kind="quiet"
        icon="close"
        label={t('themeSelector.resetDefault')}
        busy={arg?.theme === null}
        disabled={busy}
        onPress={() => run(DEFAULT_LOOK)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  tile: {
    aspectRatio: 1,
    overflow: 'hidden',
    borderWidth: 2,
    borderColor: colors.transparent,
    borderRadius: radius.md,
  },
  current: { borderColor: colors.primary },
  pressed: { opacity: 0.7 },
  picture: { flex: 1 },
  mark: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  dim: { backgroundColor: colors.overlayMedium },
  reset: { padding: spacing.s6 },
})
