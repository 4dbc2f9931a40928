import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { useReloadOn } from '@/core/useReloadOn'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { CustomThemeCard } from './CustomThemeCard'
import { ThemeGrid } from './ThemeGrid'
import { customThemesKey, getMyCustomThemes } from './themesApi'
import type { BackgroundUpload } from './useBackgroundUpload'
import type { ThemeChange } from './useThemeChange'

const FIRST_VIP_LEVEL = 4

type CustomThemesProps = { change: ThemeChange; upload: BackgroundUpload }

/** Somebody's own backgrounds. */
export function CustomThemes({ change, upload }: CustomThemesProps) {
  const t = useText('liveRoom')
  const storedLevel = useSessionUser((user) => user?.vip?.level ?? user?.vipLevel ?? 0)
  const query = useQuery({
    queryKey: customThemesKey,
    queryFn: getMyCustomThemes,
    gcTime: Number.POSITIVE_INFINITY,
  })
  useReloadOn(['requests_updated'], query.refetch)
  if ((query.data?.vipLevel ?? storedLevel) < FIRST_VIP_LEVEL) {
    const words = t('themeSelector.customVipOnly')
    return <StateView icon="star-outline" title={words} />
  }
  if (!query.data) return <StateView query={query} />

  const { themes, quota } = query.data
  return (
    <ThemeGrid
      themes={themes}
      columns={2}
      renderItem={(theme) => <CustomThemeCard theme={theme} change={change} />}
      header={
        <View style={styles.head}>
          <Text style={styles.quota}>{`${t('themeSelector.customQuota')}: ${themes.length}/${quota}`}</Text>
          <Button
            icon="cloud-upload-outline"
            label={t('themeSelector.uploadNew')}
            busy={upload.busy}
            disabled={themes.length >= quota}
            onPress={upload.run}
          />
        </View>
      }
      empty={
        query.isFetching ? undefined : <StateView icon="color-palette-outline" title={t('themeSelector.customEmpty')} />
      }
    />
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: spacing.s6 },
  quota: { ...typography.body, color: colors.textSecondary },
})
