import { type RouteProp, useRoute } from '@react-navigation/native'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { untilConnected } from '@/core/connection/untilConnected'
import { short } from '@/core/numbers'
import type { RouteParams } from '@/core/pages/routes'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { PictureButton } from '@/ui/pictures/PictureButton'
import { useAlert } from '@/ui/sheets/AlertProvider'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { errorText, isOffline } from './l106'
import { modeOf } from './lobby/modes'
import { DICE, IMG, IMG_FILL, PROP } from './ludoAssets'
import { ludoColors, ludoNotice } from './ludoColors'
import { Arena } from './match/Arena'
import { useMatching } from './match/useMatching'
import { WaitedTime } from './match/WaitedTime'
import { BUTTON_RATIO } from './overlays/ButtonPair'

const modeIcons = { quick: IMG.payDice, classic: DICE[6], props: PROP.missile }

/** Where people wait until their table is full. */
export function Ludo106MatchScreen() {
  const t = useText('screens')
  const { showAlert } = useAlert()
  const { top, bottom } = useSafeAreaInsets()
  const { width } = useWindowDimensions()
  const { mode, players, fee } = useRoute<RouteProp<RouteParams, 'Ludo106Match'>>().params
  const { seats, startedAt, isCancelling, cancel } = useMatching((error) =>
    showAlert({
      ...ludoNotice,
      title: t('ludo106.title'),
      message: errorText(t, { error }),
      icon: 'alert-circle-outline',
      until: isOffline(error) ? untilConnected() : undefined,
    }),
  )

  return (
    <View style={styles.page}>
      <FrescoImage source={IMG.bg} style={IMG_FILL} />
      <View style={[IMG_FILL, styles.dim]} />
      <FrescoImage
        source={IMG.curtain}
        resizeMode="stretch"
        style={[styles.curtain, { height: Math.min(0.62 * width, 360) }]}
      />
      <View style={[styles.content, { paddingTop: top + spacing.xxl, paddingBottom: bottom + spacing.xl }]}>
        <View style={styles.head}>
          <View style={styles.title}>
            <FrescoImage source={modeIcons[modeOf(mode)]} resizeMode="contain" style={styles.icon} />
            <Text role="heading" style={styles.mode}>
              {t(`ludo106.mode.${modeOf(mode)}`)}
            </Text>
          </View>
          <View style={styles.fee}>
            <FrescoImage source={IMG.coin} style={styles.coin} />
            <Text style={styles.coins}>{short(fee, 'stake')}</Text>
          </View>
        </View>
        <Arena seats={seats} players={players} />
        <View style={styles.foot}>
          <WaitedTime startedAt={startedAt} />
          <View style={styles.cancel}>
            <PictureButton
              picture={IMG.btnBlue}
              ratio={BUTTON_RATIO}
              label={t('ludo106.cancelMatch')}
              isBusy={isCancelling}
              onPress={cancel}
            />
          </View>
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  dim: { backgroundColor: 'rgba(0,60,80,0.45)' },
  curtain: { position: 'absolute', top: 0, left: 0, right: 0 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'space-between' },
  head: { alignItems: 'center', gap: spacing.sm },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s6,
    borderWidth: 2,
    borderColor: ludoColors.gold,
    borderRadius: radius.lg,
    backgroundColor: ludoColors.card[1],
  },
  icon: { width: 32, height: 32 },
  mode: { ...typography.h2, fontWeight: typography.weight.extrabold, color: colors.text },
  fee: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.xs,
    borderRadius: radius.pill,
    backgroundColor: ludoColors.shade,
  },
  coin: { width: 22, height: 22 },
  coins: { ...typography.bodyLg, fontWeight: typography.weight.bold, color: colors.text },
  foot: { alignItems: 'center', gap: spacing.md },
  cancel: { width: 200 },
})
