import type { BattleResult } from '@protocol/battles'
import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { grouped } from '@/core/numbers'
import { useAfter } from '@/core/useAfter'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { withAlpha } from '@/ui/colorMath'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { springIn } from '@/ui/springIn'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { teamColors } from '../../seats/BattleRing'
import { Confetti } from './Confetti'
import { HeroAvatar, WINNERS_GOLD } from './HeroAvatar'
import { PassingCard } from './PassingCard'
import { winnersLight } from './resultLooks'

const SHOWN_MS = 5000

export type BattleCardProps = { visible: boolean; resultData: BattleResult | null; onDismiss: () => void }

/** Celebrates those who gave and got most. A draw shows nothing, and passes as fast. */
export function BattleWinnerCard({ visible, resultData, onDismiss }: BattleCardProps) {
  const loop = useLoop()
  const t = useText('liveRoom')
  const { winner, redPK, bluePK, mvpSender, mvpReceiver } = resultData ?? {}
  const isWon = winner === 'red' || winner === 'blue'
  useAfter(visible && !isWon && SHOWN_MS, onDismiss)
  if (!visible || !isWon) return null
  return (
    <PassingCard dim={0.42} shownMs={SHOWN_MS} onDismiss={onDismiss}>
      <Animated.View aria-live="polite" style={[styles.card, grow]}>
        <Animated.View style={[styles.rays, loop(turn, 16_000), { animationTimingFunction: 'linear' }]}>
          <FrescoImage source={bundledAssetUri('assets/images/battle/rays.webp')} style={StyleSheet.absoluteFill} />
        </Animated.View>
        <FrescoImage source={bundledAssetUri('assets/images/battle/laurel.webp')} style={styles.laurel} />
        <Confetti />
        <View style={styles.pair}>
          <HeroAvatar hero={mvpSender ?? null} part="sender" halo={halos[winner]} />
          <HeroAvatar hero={mvpReceiver ?? null} part="receiver" halo={halos[winner]} />
        </View>
        <Animated.View style={arrive}>
          <Text style={styles.verdict}>{t('teamBattle.won')}</Text>
        </Animated.View>
        <View style={styles.score}>
          <Text style={[styles.team, { color: winnersLight[winner] }]}>{t(`teamBattle.${winner}Team`)}</Text>
          <Text style={styles.points}>
            <Text style={{ color: winnersLight.red }}>{grouped(redPK)}</Text>
            {' : '}
            <Text style={{ color: winnersLight.blue }}>{grouped(bluePK)}</Text>
          </Text>
        </View>
      </Animated.View>
    </PassingCard>
  )
}

const halos = { red: withAlpha(teamColors.red, 0.75), blue: withAlpha(teamColors.blue, 0.75) }

const grow = springIn(0.6, 13, 230)
const arrive = springIn(0, 8, 200, 140)
const turn = { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } }

const WIDTH = 240
const RAYS = 380
const LAUREL = { width: 300, height: 210 }

const styles = StyleSheet.create({
  card: {
    width: WIDTH,
    alignItems: 'center',
    // The laurel closes between the faces and the verdict.
    gap: 50,
    paddingTop: 56,
    paddingBottom: spacing.md,
    borderWidth: 1.5,
    borderColor: withAlpha(WINNERS_GOLD, 0.8),
    borderRadius: radius.xxl,
    backgroundColor: 'rgba(10,12,28,0.92)',
    boxShadow: `0 0 36px ${withAlpha(WINNERS_GOLD, 0.45)}`,
  },
  rays: { position: 'absolute', top: 100 - RAYS / 2, left: (WIDTH - RAYS) / 2, width: RAYS, height: RAYS },
  laurel: { position: 'absolute', top: 100 - LAUREL.height / 2, left: (WIDTH - LAUREL.width) / 2, ...LAUREL },
  pair: { flexDirection: 'row', gap: 20 },
  score: { alignItems: 'center', marginTop: -44 },
  team: { ...typography.md, fontWeight: typography.weight.extrabold },
  points: { ...typography.numberLg, color: colors.textSecondary },
  verdict: {
    fontFamily: typography.md.fontFamily,
    fontSize: 34,
    lineHeight: 42,
    fontWeight: '900',
    color: WINNERS_GOLD,
    textShadowColor: WINNERS_GOLD,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 14,
  },
})
