import { StyleSheet, View } from 'react-native'
import { GradientBox } from '@/ui/GradientBox'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { FittingText } from '@/ui/text/FittingText'
import { colors, fonts, palette, radius, spacing } from '@/ui/theme'
import { plateLook } from './plateLook'

/** A special ID on its plate, whose rim tells how rare it is. */
export function SpecialIdPlate({ value, size = 24 }: { value: string; size?: number }) {
  const { rim, crowned } = plateLook(value)
  return (
    <View accessible role="img" aria-label={value} style={styles.plate}>
      <GradientBox colors={rim} start={corner} end={opposite} style={styles.rim}>
        <GradientBox colors={face} start={corner} end={opposite} style={styles.face}>
          <GradientBox colors={gloss} style={styles.gloss} />
          <FittingText minScale={0.4} style={[styles.value, { fontSize: size, lineHeight: size * 1.3 }]}>
            {value}
          </FittingText>
        </GradientBox>
      </GradientBox>
      {crowned && (
        <>
          <View style={styles.crown}>
            <MaterialIcon name="crown" size={size} color={palette.gold.light} style={styles.raised} />
          </View>
          <Stone style={{ left: -3 }} />
          <Stone style={{ right: -3 }} />
        </>
      )}
    </View>
  )
}

function Stone({ style }: { style: { left: number } | { right: number } }) {
  return <GradientBox colors={ruby} start={corner} end={opposite} style={[styles.stone, style]} />
}

const corner = { x: 0, y: 0 }
const opposite = { x: 1, y: 1 }
const face = ['#00e0ff', '#7c3aed'] as const
const gloss = ['rgba(255,255,255,0.38)', 'rgba(255,255,255,0.04)'] as const
const ruby = ['#ffd1e6', palette.magenta.base, '#8a0f4f'] as const

const RIM = 3
const STONE = 10

const styles = StyleSheet.create({
  plate: { maxWidth: '100%' },
  rim: { padding: RIM, borderRadius: radius.r10 },
  face: {
    overflow: 'hidden',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderRadius: radius.r10 - RIM,
  },
  gloss: { position: 'absolute', top: 0, left: 0, right: 0, height: '46%' },
  value: {
    fontFamily: fonts.sans,
    fontWeight: '800',
    textAlign: 'center',
    color: colors.white,
    textShadowColor: 'rgba(16,8,64,0.55)',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 3,
  },
  crown: { position: 'absolute', left: 0, right: 0, top: -15, alignItems: 'center' },
  raised: { textShadowColor: 'rgba(70,30,0,0.8)', textShadowOffset: { width: 0, height: 1 }, textShadowRadius: 2 },
  stone: {
    position: 'absolute',
    top: '50%',
    width: STONE,
    height: STONE,
    marginTop: -STONE / 2,
    borderWidth: 1,
    borderColor: palette.gold.light,
    borderRadius: 2,
    transform: [{ rotate: '45deg' }],
  },
})
