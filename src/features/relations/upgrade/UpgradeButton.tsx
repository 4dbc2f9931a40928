import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { gradients, radius, shadows, typography } from '@/ui/theme'
import { CP, cpFont } from '../cpArt'
import type { UpgradeChoice } from './upgradeChoice'

type UpgradeButtonProps = { choice: UpgradeChoice; busy: boolean; onPress: () => void }

/** Buys what is chosen, and says what it costs. */
export function UpgradeButton({ choice: { chosen, mode, isWaiting }, busy, onPress }: UpgradeButtonProps) {
  const t = useText('screens')
  const label = mode === 'renew' ? t('cpUpgrade.renewNow') : t('cpUpgrade.upgradeNow')
  const { price = 0, days = 0 } = chosen ?? {}
  const isInert = !chosen || isWaiting
  return (
    <Pressable
      role="button"
      aria-busy={busy}
      disabled={isInert || busy}
      onPress={onPress}
      style={({ pressed }) => [isInert && styles.inert, pressed && styles.pressed]}
    >
      <GradientBox
        colors={gradients.magentaDeep}
        start={left}
        end={right}
        style={[styles.box, !isInert && styles.glow]}
      >
        {busy ? (
          <ActivityIndicator color={CP.white} />
        ) : (
          <>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.price}>{t('cpUpgrade.btnSub', { price, count: days })}</Text>
          </>
        )}
      </GradientBox>
    </Pressable>
  )
}

const left = { x: 0, y: 0.5 }
const right = { x: 1, y: 0.5 }

const styles = StyleSheet.create({
  box: { minHeight: 54, padding: 4, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill },
  glow: shadows.glowMagenta,
  label: { ...typography.bodyLg, fontWeight: cpFont.bold, color: CP.white },
  price: { ...typography.sm, color: CP.white80 },
  inert: { opacity: 0.45 },
  pressed: { opacity: 0.8 },
})
