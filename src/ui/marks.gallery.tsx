import { StyleSheet, View } from 'react-native'
import { CountBadge } from './CountBadge'
import { Example } from './Example'
import { StepBar } from './forms/StepBar'
import { CoinIcon } from './pictures/CoinIcon'
import { SoundBars } from './SoundBars'
import { GradientText } from './text/GradientText'
import type { GradientTextProps } from './text/GradientText.types'
import { MarqueeText } from './text/MarqueeText'
import { colors, gradients, palette, typography } from './theme'

const steps = [1, 2, 3] as const

const gradientTexts: GradientTextProps[] = [
  { colors: gradients.brand, style: typography.display1, children: 'Yuvo Live' },
  { colors: palette.vipNickname.colors, sliding: true, style: typography.h1, children: 'Işıl ışıl bir gece' },
  { colors: gradients.gold, style: typography.h1, children: 'A name that is much longer than any line' },
]

/** Small things that stand beside or on top of others. */
export function Gallery() {
  return (
    <>
      <Example name="CountBadge: 0 shows nothing" row>
        {[0, 1, 42, 99, 100].map((count) => (
          <CountBadge key={count} count={count} />
        ))}
        <CountBadge count={10} max={9} />
        <CountBadge count={3} color={colors.warning} textColor={colors.black} />
      </Example>
      <Example name="CoinIcon" row>
        <CoinIcon />
        <CoinIcon size={32} />
        <CoinIcon size={32} color={colors.textMuted} />
      </Example>
      <Example name="StepBar">
        {steps.map((step) => (
          <StepBar key={step} step={[step, steps.length]} />
        ))}
      </Example>
      <Example name="GradientText: still, sliding, too long">
        {gradientTexts.map((text) => (
          <GradientText key={text.children} numberOfLines={1} {...text} />
        ))}
      </Example>
      <Example name="MarqueeText: fits, runs">
        {['Short', 'Şarkılar, sohbet ve çay: bu gece herkes davetli', 'أغانٍ وحديث وشاي: الجميع مدعوون هذه الليلة'].map(
          (text) => (
            <View key={text} style={styles.narrow}>
              <MarqueeText text={text} startDelayMs={1000} style={styles.line} />
            </View>
          ),
        )}
      </Example>
      <Example name="SoundBars" row>
        <SoundBars height={14} />
        <SoundBars height={28} />
      </Example>
    </>
  )
}

const styles = StyleSheet.create({
  narrow: { width: 160, backgroundColor: palette.glass.base },
  line: { ...typography.body, color: colors.text },
})
