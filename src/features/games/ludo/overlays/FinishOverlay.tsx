import { StyleSheet, Text, View } from 'react-native'
import { short } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, spacing, typography } from '@/ui/theme'
import { IMG } from '../ludoAssets'
import { ludoColors } from '../ludoColors'
import { ButtonPair } from './ButtonPair'
import { OverlayCard } from './OverlayCard'

type FinishOverlayProps = { rank: number; reward: number; onStay: () => void; onExit: () => void }

/** The user has finished while the others play on. */
export function FinishOverlay({ rank, reward, onStay, onExit }: FinishOverlayProps) {
  const t = useText('screens')
  const title = t('ludo106.finish.title', { rank })
  return (
    <OverlayCard title={title} banner={IMG.winTitle} onClose={onStay}>
      <Text style={styles.title}>{title}</Text>
      {reward > 0 && (
        <View style={styles.reward}>
          <FrescoImage source={IMG.coin} style={styles.coin} />
          <Text style={styles.amount}>+{short(reward, 'stake')}</Text>
        </View>
      )}
      <ButtonPair
        left={{ label: t('ludo106.exit'), onPress: onExit }}
        right={{ label: t('ludo106.stay'), onPress: onStay }}
      />
    </OverlayCard>
  )
}

const styles = StyleSheet.create({
  title: { ...typography.h1, color: colors.text, textAlign: 'center' },
  reward: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  coin: { width: 48, height: 48 },
  amount: { ...typography.display1, fontWeight: typography.weight.extrabold, color: ludoColors.gold },
})
