import { StyleSheet, Text, View } from 'react-native'
import { APP_VERSION } from '@/core/config'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { logo } from '@/platform/logo'
import { ActionList } from '@/ui/lists/ActionList'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { RightsFooter } from '@/ui/RightsFooter'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { clearAllCache } from './clearAllCache'
import { SettingsPage } from './SettingsPage'

/** The app's version and rules, and a broom for what it keeps on the phone. */
export function AboutScreen() {
  const t = useText('screens')
  const clearing = useAction({
    ask: {
      title: t('about.clearCacheTitle'),
      message: t('about.clearCacheMessage'),
      icon: 'trash-outline',
      iconColor: colors.error,
      yes: t('about.clearCacheButton'),
      no: t('common:buttons.cancel'),
      danger: true,
    },
    send: clearAllCache,
    done: () =>
      dialog.tell({ title: t('about.cacheCleared'), message: t('about.cachedClearedMessage'), tone: 'success' }),
    failed: (error) =>
      dialog.fail(error, {
        title: t('common:status.error'),
        fallback: t('about.cacheErrorMessage'),
        withCode: false,
        icon: 'alert-circle-outline',
      }),
  })

  return (
    <SettingsPage title={t('about.title')}>
      <View style={styles.app}>
        <FrescoImage source={logo} resizeMode="contain" style={styles.logo} />
        <Text style={styles.version}>{t('about.version', { version: APP_VERSION })}</Text>
      </View>
      <ActionList
        look="card"
        isCalm
        items={[
          { label: t('about.aboutYuvolive'), run: () => go('Policy', { type: 'about' }) },
          { label: t('about.termsOfUse'), run: () => go('Policy', { type: 'terms' }) },
          { label: t('about.privacyPolicy'), run: () => go('Policy', { type: 'privacy' }) },
          { label: t('about.faqs'), run: () => go('Policy', { type: 'faqs' }) },
        ]}
      />
      <ActionList
        look="card"
        isCalm
        items={[
          {
            label: clearing.busy ? t('about.clearing') : t('about.clearCache'),
            icon: 'trash-outline',
            tone: 'danger',
            disabled: clearing.busy,
            run: () => clearing.run(),
          },
        ]}
      />
      <RightsFooter />
    </SettingsPage>
  )
}

const styles = StyleSheet.create({
  app: { alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.sm },
  logo: { width: 100, height: 100 },
  version: { ...typography.body, color: colors.textSecondary },
})
