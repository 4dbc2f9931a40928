import { useEffect } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { grouped } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { Button } from '@/ui/Button'
import { GradientBox } from '@/ui/GradientBox'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { warmEffect } from '@/ui/pictures/warmEffect'
import { warmPicture } from '@/ui/pictures/warmPicture'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { palette, radius, spacing, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { CpPairAvatar } from './CpPairAvatar'
import { CpSlotImage } from './CpSlotImage'
import { CP, CP_CENTER_OWN, cpFont } from './cpArt'
import { useCpAssetUrl } from './cpAssets'

type CpLevelUpDialogProps = {
  visible: boolean
  /** In place of what a new level says. */
  title?: string
  heart?: string
  /** Keep it until the celebration has gone. */
  level: number
  points: number
  myAvatar?: string | null
  partnerAvatar?: string | null
  onClose: () => void
  /** Leads to what the new level allows. */
  onSetup?: () => void
}

const LIGHT_SLOT = 'level_up_light'

/** Celebrates that two people have grown closer, or have become a couple. */
export function CpLevelUpDialog({ visible, ...celebration }: CpLevelUpDialogProps) {
  const light = useCpAssetUrl(LIGHT_SLOT)
  // Read before it is needed: the first moment must not stutter.
  useEffect(() => {
    if (light) warmEffect(light)
    warmPicture(CP_CENTER_OWN.heart150)
  }, [light])
  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={celebration.onClose}>
      <Celebration {...celebration} />
    </OverlaySheet>
  )
}

/** It comes by itself: by then somebody may be about to press what lies below. */
const REST_MS = 600

function Celebration(props: Omit<CpLevelUpDialogProps, 'visible'>) {
  const { level, points, myAvatar, partnerAvatar, onClose, onSetup } = props
  const t = useText('screens')
  const isReady = useReady(REST_MS)
  const title = props.title ?? t('cpCenter.levelUpTitle', { level })
  return (
    <FocusedView role="dialog" aria-modal aria-label={title} style={styles.dim}>
      <GradientBox colors={glow} style={StyleSheet.absoluteFill} />
      <ScrollView contentContainerStyle={styles.column}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <View style={styles.heartBlock}>
          <CpSlotImage slot={LIGHT_SLOT} style={styles.light} />
          <Animated.View style={swelling}>
            <FrescoImage source={props.heart ?? CP_CENTER_OWN.heart150} resizeMode="contain" style={styles.heart} />
          </Animated.View>
          <Text style={styles.level}>{`LV${level}`}</Text>
        </View>
        <CpPairAvatar leftAvatar={myAvatar} rightAvatar={partnerAvatar} size={70} gap={-7} showHeart={false} />
        <View style={styles.pill}>
          <Text style={styles.points}>{grouped(points)}</Text>
        </View>
        <View style={styles.buttons}>
          <Button colors={pink} label={t('cpCenter.understand')} onPress={() => isReady && onClose()} />
          {onSetup && <Button colors={rose} label={t('cpCenter.setupBind')} onPress={() => isReady && onSetup()} />}
        </View>
      </ScrollView>
    </FocusedView>
  )
}

/** Hides what lies behind the celebration. */
const glow = ['rgba(14,2,12,0.6)', 'rgba(84,8,58,0.8)', 'rgba(14,2,12,0.8)'] as const
const pink = [palette.magenta.deep, palette.magenta.base] as const
const rose = [CP.confirmText, CP.confirmText] as const

const swell = {
  from: { opacity: 0, transform: [{ scale: 0.4 }] },
  '55%': { opacity: 1, transform: [{ scale: 1.16 }] },
  '80%': { transform: [{ scale: 0.96 }] },
  to: { opacity: 1, transform: [{ scale: 1 }] },
}

const swelling = { animationName: swell, animationDuration: 900, animationTimingFunction: 'ease-out' } as const

const LIGHT = 260

const styles = StyleSheet.create({
  dim: { flex: 1, backgroundColor: CP.dim80 },
  column: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.md,
    padding: spacing.xxl,
  },
  title: { ...typography.h2, maxWidth: 320, textAlign: 'center', color: CP.white },
  heartBlock: { width: LIGHT, height: 214, alignItems: 'center', justifyContent: 'center' },
  // Larger than the block: its rays end behind title and faces.
  light: { position: 'absolute', top: (214 - LIGHT) / 2, width: LIGHT, height: LIGHT },
  heart: { width: 150, height: 150 },
  level: {
    ...typography.display2,
    marginTop: -spacing.sm,
    color: CP.pink,
    textShadowColor: CP.dim80,
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 6,
  },
  pill: {
    minWidth: 72,
    alignItems: 'center',
    paddingVertical: spacing.xs,
    paddingHorizontal: spacing.lg,
    borderRadius: radius.pill,
    backgroundColor: CP.white,
  },
  points: { ...typography.lg, fontWeight: cpFont.bold, color: CP.pink },
  buttons: { width: '100%', maxWidth: 280, gap: spacing.md, paddingTop: spacing.md },
})
