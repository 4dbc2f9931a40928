import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useStore } from 'zustand'
import { currentLanguage } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { logo } from '@/platform/logo'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { GradientText } from '@/ui/text/GradientText'
import { fonts, palette, spacing } from '@/ui/theme'

export function SplashScreen() {
  const t = useText('components')
  // In upper case by code: by style, a Turkish phone makes "YUVOLİVE" of it.
  const name = t('common:brand.appName').toUpperCase()
  const hasLanguage = useStore(currentLanguage) !== null

  return (
    <View style={styles.page}>
      <FrescoImage source={logo} resizeMode="contain" style={styles.logo} />
      <GradientText colors={[palette.cyan.light, palette.magenta.base]} style={styles.name}>
        {name}
      </GradientText>
      {/* The line keeps its place: nothing moves when its language comes. */}
      <Text style={styles.tagline}>{hasLanguage ? t('splash.tagline') : ' '}</Text>
      <ActivityIndicator size="large" color={palette.cyan.light} style={styles.spinner} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: palette.bg900 },
  logo: { width: 200, height: 200, marginBottom: spacing.xl },
  name: { fontFamily: fonts.sans, fontSize: 32, fontWeight: '800', letterSpacing: 4, textAlign: 'center' },
  tagline: {
    fontFamily: fonts.sans,
    fontSize: 14,
    letterSpacing: 1,
    color: palette.cyan.edge,
    marginTop: spacing.xs,
  },
  spinner: { marginTop: 30 },
})
