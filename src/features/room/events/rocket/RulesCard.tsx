/*
 * Shows the rules as a modal dialog on the shared rocket card, with a list that scrolls between a
 * fixed title and an OK button. Its owner holds the visibility: the button and a close request
 * from the sheet both just call close.
 */
import { ScrollView, StyleSheet, Text } from 'react-native'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { FocusedView } from '@/platform/screen/FocusedView'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import { colors, palette, paragraph, spacing, typography } from '@/ui/theme'
import { CardButton, RocketCard } from './RocketCard'
import { rulesFor } from './rocketRules'

/** How rockets are fuelled, and who gets what. Lies above the levels, which lead here. */
export function RulesCard({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  // Goes into the rules, so their text follows the rocket of the room. The finished sentences
  // serve as keys below, which means that no two rules may read the same.
  const rocket = useRoom((room) => room.rocket)
  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={close}>
      <FocusedView role="dialog" aria-modal aria-label={t('weeklyStar.rules')} style={styles.layer}>
        <RocketCard>
          <Text role="heading" style={styles.title}>
            {t('weeklyStar.rules')}
          </Text>
          <ScrollView style={styles.rules} contentContainerStyle={styles.lines}>
            {rulesFor(t, rocket).map((rule) => (
              <Text key={rule} style={styles.rule}>
                {rule}
              </Text>
            ))}
          </ScrollView>
          <CardButton label={t('common:buttons.ok')} onPress={close} />
        </RocketCard>
      </FocusedView>
    </OverlaySheet>
  )
}

/**
 * Without growth the list is as high as its rules need, and from 300 on it scrolls, which keeps
 * the OK button within reach.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: palette.overlay.medium },
  title: { ...typography.h2, marginBottom: spacing.md, color: colors.goldLight },
  rules: { alignSelf: 'stretch', maxHeight: 300, flexGrow: 0 },
  lines: { gap: spacing.md, paddingHorizontal: spacing.lg },
  rule: { ...typography.bodySm, ...paragraph, color: colors.text },
})
