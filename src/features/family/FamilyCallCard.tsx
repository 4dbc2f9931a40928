import type { FamilyCall } from '@protocol/family'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { Button } from '@/ui/Button'
import { withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { SURPRISE_MS } from '@/ui/sheets/pressShield'
import { colors, radius, shadows, spacing, typography } from '@/ui/theme'
import { useReady } from '@/ui/useReady'
import { CallingEmblem } from './CallingEmblem'

type FamilyCallCardProps = { call: FamilyCall; onStay: () => void; onGo: () => void }

export function FamilyCallCard({ call, onStay, onGo }: FamilyCallCardProps) {
  const t = useText('liveRoom')
  const { familyName: family, callerName: caller, roomName: room } = call
  const title = t('familyCall.incomingTitle', { family })
  // It comes by itself, under fingers that are busy elsewhere.
  const isReady = useReady(SURPRISE_MS)

  return (
    <View style={styles.backdrop}>
      <FocusedView role="dialog" aria-modal aria-label={title} style={styles.card}>
        <GradientBox colors={glow} style={styles.glow} />
        <CallingEmblem uri={call.familyEmblem} />
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={3} style={styles.body}>
          {t('familyCall.incomingBody', { caller, room })}
        </Text>
        <View collapsable={false} style={[styles.buttons, !isReady && styles.resting]}>
          <View style={styles.half}>
            <Button kind="quiet" label={t('familyCall.stay')} onPress={onStay} />
          </View>
          <View style={styles.half}>
            <Button colors={go} icon="arrow-forward" label={t('familyCall.go')} onPress={onGo} />
          </View>
        </View>
      </FocusedView>
    </View>
  )
}

const go = [colors.success, colors.success] as const
const glow = [colors.successFade, withAlpha(colors.success, 0)] as const

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing.xxl,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  card: {
    width: '100%',
    maxWidth: 340,
    alignItems: 'center',
    padding: spacing.xl,
    borderWidth: 1,
    borderColor: withAlpha(colors.success, 0.35),
    borderRadius: radius.xxl,
    backgroundColor: colors.surfaceModal,
    ...shadows.lg,
  },
  glow: { position: 'absolute', top: 0, left: 0, right: 0, height: 140, borderRadius: radius.xxl },
  title: { ...typography.h2, marginTop: spacing.lg, color: colors.text, fontWeight: typography.weight.bold },
  body: { ...typography.body, marginTop: spacing.s6, color: colors.textSecondary, textAlign: 'center' },
  resting: { pointerEvents: 'none' },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.md, marginTop: spacing.xl },
  half: { flex: 1 },
})
