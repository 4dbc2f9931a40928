import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { useAlert } from '@/ui/sheets/AlertProvider'
import { colors, spacing, typography } from '@/ui/theme'
import { errorText } from './l106'
import { GameChoices } from './lobby/GameChoices'
import { LobbyTopBar } from './lobby/LobbyTopBar'
import type { LobbyChoice } from './lobby/lobbyChoice'
import { ResumeBanner } from './lobby/ResumeBanner'
import { Stakes } from './lobby/Stakes'
import { useLobby } from './lobby/useLobby'
import { warmTable } from './lobby/warmTable'
import { IMG, IMG_FILL } from './ludoAssets'
import { ludoNotice } from './ludoColors'

/** Where people choose a game of Ludo. */
export function Ludo106LobbyScreen() {
  const { mode, players, fee } = useRoute<RouteProp<RouteParams, 'Ludo106Lobby'>>().params ?? {}
  // Another wish begins anew: it comes from the game that has just ended.
  return <Lobby key={`${mode} ${players} ${fee}`} wished={{ mode, players, fee } as Partial<LobbyChoice>} />
}

function Lobby({ wished }: { wished: Partial<LobbyChoice> }) {
  const t = useText('screens')
  const navigation = useNavigation()
  const { top, bottom } = useSafeAreaInsets()
  const { height, fontScale } = useWindowDimensions()
  const [foot, setFoot] = useState(FOOT)
  // Large letters make the foot higher, and both titles above it.
  const room = height - top - bottom - Math.max(0, foot - FOOT) - 2 * (fontScale - 1) * typography.h3.lineHeight
  // On short windows the games come first.
  const logo = Math.min(170, Math.max(60, room - 660))
  const tell = useRefusal()
  const { offer, choice, choose, play, retry, resume, isBusy } = useLobby(wished, tell)
  const { config, isLoading, error } = offer
  const onOffer = isLoading || error ? undefined : config
  useEffect(warmTable, [])

  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <FrescoImage source={IMG.bg} style={IMG_FILL} />
      <View style={styles.column}>
        <LobbyTopBar onBack={navigation.goBack} />
        <ScrollView contentContainerStyle={styles.content}>
          <FrescoImage source={IMG.logo} resizeMode="contain" style={[styles.logo, { width: logo, height: logo }]} />
          {resume && <ResumeBanner onPress={resume} />}
          {isLoading && <ActivityIndicator size="large" color={colors.white} />}
          {!isLoading && error && (
            <View style={styles.failure}>
              <Text style={styles.error}>{errorText(t, { error })}</Text>
              <Button label={t('ludo106.retry')} onPress={retry} />
            </View>
          )}
          {onOffer && <GameChoices config={onOffer} choice={choice} choose={choose} room={room} />}
        </ScrollView>
        {onOffer && (
          <View onLayout={({ nativeEvent }) => setFoot(nativeEvent.layout.height)}>
            <Stakes config={onOffer} choice={choice} choose={choose} isBusy={isBusy} onPlay={play} />
          </View>
        )}
      </View>
    </View>
  )
}

/** How high the stakes are with one line of fees. */
const FOOT = 179

/** Says why there is no table, and what to do about it. */
function useRefusal() {
  const t = useText('screens')
  const { showAlert } = useAlert()
  return (error: string, resume?: () => void) => {
    const topUp = error === 'INSUFFICIENT_BALANCE' && { text: t('ludo106.recharge'), onPress: () => go('Recharge') }
    const way = topUp || (resume && { text: t('common:buttons.continue'), onPress: resume })
    showAlert({
      title: t('ludo106.title'),
      message: errorText(t, { error }),
      ...ludoNotice,
      icon: 'alert-circle-outline',
      buttons: way && [{ text: t('ludo106.cancel'), style: 'cancel' }, way],
    })
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  column: { flex: 1, width: '100%', maxWidth: 560, alignSelf: 'center' },
  content: { gap: spacing.lg, paddingHorizontal: spacing.lg, paddingBottom: spacing.lg },
  logo: { alignSelf: 'center' },
  failure: { alignItems: 'center', gap: spacing.lg, paddingTop: spacing.xl },
  error: { ...typography.bodyLg, color: colors.text, textAlign: 'center' },
})
