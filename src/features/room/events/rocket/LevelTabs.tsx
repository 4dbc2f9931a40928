import type { RocketState } from '@protocol/rocket'
import { useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useMouseScroll } from '@/platform/screen/useMouseScroll'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, typography } from '@/ui/theme'
import { PANEL_GAP, tabWidth, usePanelWidth } from './panelSizes'

type LevelTabsProps = { rocket: RocketState; level: number; onChange: (level: number) => void }

export function LevelTabs({ rocket, level: chosen, onChange }: LevelTabsProps) {
  const row = useRef<ScrollView>(null)
  useMouseScroll(row)
  const width = tabWidth(rocket.maxLevel, usePanelWidth())
  // The chosen one stands in the middle of five.
  const scrollToChosen = () =>
    row.current?.scrollTo({ x: Math.max(0, (chosen - 3) * (width + PANEL_GAP)), animated: false })
  return (
    <ScrollView
      ref={row}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={scrollToChosen}
      contentContainerStyle={styles.row}
    >
      {Array.from({ length: rocket.maxLevel }, (_, i) => i + 1).map((level) => {
        const isChosen = level === chosen
        return (
          <Pressable
            key={level}
            role="tab"
            aria-label={`LV${level}`}
            aria-selected={isChosen}
            onPress={() => onChange(level)}
            style={[styles.tab, { width }, isChosen && styles.chosen]}
          >
            <Text style={[styles.text, isChosen && styles.chosenText]}>LV{level}</Text>
            {!isChosen && (rocket.completed || level < rocket.level) && (
              <View style={styles.check}>
                <Icon name="checkmark-circle" size={14} color={colors.success} />
              </View>
            )}
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  row: { gap: PANEL_GAP },
  tab: {
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  text: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.textSecondary },
  chosenText: { color: colors.primary },
  check: { position: 'absolute', top: 2, right: 2 },
})
