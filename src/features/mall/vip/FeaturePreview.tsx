import type { VipLevel } from '@protocol/vip'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { FeatureSample } from './FeatureSample'
import { featureWords, getFeatureIconConfig } from './vipFeatures'

type FeaturePreviewProps = { label: string; entry: VipLevel; visible: boolean; onClose: () => void }

/** Shows a privilege as others will see it. */
export function FeaturePreview({ label, entry, visible, onClose }: FeaturePreviewProps) {
  const t = useText('screens')
  const [title, description] = featureWords(t, label, entry.level)
  return (
    <Sheet visible={visible} onClose={onClose} kind="card" label={title} scrolls={false}>
      <View style={styles.card}>
        <View style={styles.stage}>
          <FeatureSample kind={getFeatureIconConfig(label).kind} entry={entry} />
        </View>
        <View style={styles.words}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <View style={styles.divider}>
            <View style={styles.line} />
            <View style={styles.dot} />
            <View style={styles.line} />
          </View>
          <Text style={styles.description}>{description}</Text>
          <Button label={t('vipCenter.confirm')} onPress={onClose} />
        </View>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  card: { backgroundColor: colors.white },
  stage: { height: 126, overflow: 'hidden', backgroundColor: palette.bg800 },
  words: { gap: spacing.md, padding: spacing.xl },
  title: { ...typography.h2, textAlign: 'center', color: palette.bg900 },
  divider: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  line: { width: 48, height: 1, backgroundColor: palette.gold.deep },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: palette.gold.deep },
  description: { ...typography.body, paddingBottom: spacing.xs, textAlign: 'center', color: palette.bg600 },
})
