import type { LudoMode } from '@protocol/ludo'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import { PROP } from '../ludoAssets'
import { ludoColors } from '../ludoColors'
import { OverlayCard } from './OverlayCard'

const rules = ['six', 'threeSix', 'extra', 'exact', 'safe', 'timer', 'payDice'] as const
const props = ['missile', 'dice', 'door', 'bomb', 'ice'] as const

/** The rules of the mode that is played. */
export function RulesOverlay({ mode, onClose }: { mode: LudoMode; onClose: () => void }) {
  const t = useText('screens')
  const lines = [mode === 1 ? 'winQuick' : 'winClassic', ...rules] as const
  return (
    <OverlayCard title={t('ludo106.rules')} onClose={onClose}>
      <ScrollView style={styles.scroller} contentContainerStyle={styles.lines}>
        {lines.map((rule) => (
          <Text key={rule} style={styles.line}>
            • {t(`ludo106.rule.${rule}`)}
          </Text>
        ))}
        {mode === 3 && (
          <Text role="heading" style={styles.heading}>
            {t('ludo106.rule.propsTitle')}
          </Text>
        )}
        {mode === 3 &&
          props.map((prop) => (
            <View key={prop} style={styles.prop}>
              <FrescoImage source={PROP[prop]} resizeMode="contain" style={styles.picture} />
              <Text style={[styles.line, styles.words]}>{t(`ludo106.rule.${prop}`)}</Text>
            </View>
          ))}
      </ScrollView>
    </OverlayCard>
  )
}

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, maxHeight: 420 },
  lines: { gap: spacing.sm, paddingHorizontal: spacing.xs, paddingBottom: spacing.xs },
  line: { ...typography.body, ...paragraph, color: colors.text },
  heading: { ...typography.h3, marginTop: spacing.xs, color: ludoColors.gold },
  prop: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  picture: { width: 30, height: 30 },
  words: { flex: 1 },
})
