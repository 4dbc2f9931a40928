import type { BoardPeriod } from '@protocol/rankings'
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, type TextStyle, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useText } from '@/i18n/useText'
import { FittingText } from '@/ui/text/FittingText'
import { palette, radius, spacing } from '@/ui/theme'
import { periods } from './boards'

/** In a wide window, the page's contents get no wider. */
export const WIDEST = 600

export type PeriodChoice = { period: BoardPeriod; onChange: (period: BoardPeriod) => void }

type PeriodTabsProps = PeriodChoice & {
  label: StyleProp<TextStyle>
  chosenLabel: StyleProp<TextStyle>
  /** Fills the chosen one, and glides to the next. */
  children: ReactNode
}

/** Day, week or month. */
export function PeriodTabs({ period, onChange, label, chosenLabel, children }: PeriodTabsProps) {
  const t = useText('screens')
  const { width: window } = useWindowDimensions()
  const width = (Math.min(window, WIDEST) - 2 * spacing.lg) / periods.length
  const translateX = width * periods.indexOf(period)
  return (
    <View role="tablist" style={styles.track}>
      <Animated.View style={[styles.mark, gliding, { width, transform: [{ translateX }] }]}>{children}</Animated.View>
      {periods.map((each) => (
        <Pressable
          key={each}
          role="tab"
          aria-label={t(`board.period.${each}`)}
          aria-selected={each === period}
          onPress={() => onChange(each)}
          style={styles.tab}
        >
          <FittingText minScale={0.65} style={[label, each === period && chosenLabel, styles.label]}>
            {t(`board.period.${each}`)}
          </FittingText>
        </Pressable>
      ))}
    </View>
  )
}

const gliding = {
  transitionProperty: 'transform',
  transitionDuration: 220,
  transitionTimingFunction: 'ease-out',
} as const

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    height: 40,
    marginTop: spacing.sm,
    marginHorizontal: spacing.lg,
    borderRadius: radius.pill,
    backgroundColor: palette.glass.borderSoft,
  },
  mark: { position: 'absolute', top: 0, bottom: 0, left: 0, alignItems: 'center', justifyContent: 'center' },
  tab: { flex: 1, justifyContent: 'center', paddingHorizontal: spacing.sm },
  label: { textAlign: 'center' },
})
