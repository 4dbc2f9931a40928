import type { ScoreboardResult, ScoreboardStanding } from '@protocol/scoreboard'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { short } from '@/core/numbers'
import { Avatar } from '@/features/people/Avatar'
import { EventCard } from '@/features/visit/EventCard'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { EmptyPicture } from './EmptyPicture'
import { StandingRow } from './StandingRow'
import { SCOREBOARD_ART, WIN_RING_COLOR, WIN_SCORE_COLOR } from './scoreboardLook'

type ScoreboardResultModalProps = { result: ScoreboardResult; onClose: () => void }

/** How a round has ended: its winner under the crown, the others below. */
export function ScoreboardResultModal({ result, onClose }: ScoreboardResultModalProps) {
  const t = useText('common')
  const { draw, standings } = result
  const winner = draw ? undefined : standings[0]
  const first = winner ? 1 : 0
  const others = standings.slice(first)
  return (
    <EventCard onClose={onClose}>
      <View style={styles.card}>
        <FrescoImage source={SCOREBOARD_ART.resultBg} style={styles.backdrop} />
        <View aria-live="polite" style={styles.stage}>
          {winner ? <Winner winner={winner} /> : <FrescoImage source={SCOREBOARD_ART.resultDraw} style={styles.draw} />}
          {winner && (
            <Text numberOfLines={1} style={styles.nick}>
              {winner.nick}
            </Text>
          )}
        </View>
        <ScrollView contentContainerStyle={styles.list}>
          {others.length === 0 && <EmptyPicture />}
          {others.map((person, i) => (
            <StandingRow key={person.user} place={first + i + 1} person={person} />
          ))}
        </ScrollView>
        <Pressable
          role="button"
          aria-label={t('buttons.close')}
          onPress={onClose}
          style={({ pressed }) => [styles.close, pressed && styles.pressed]}
        >
          <FrescoImage source={SCOREBOARD_ART.close} style={styles.cross} />
        </Pressable>
      </View>
    </EventCard>
  )
}

function Winner({ winner: { nick, avatar, score } }: { winner: ScoreboardStanding }) {
  const loop = useLoop()
  const points = short(score, 'seatScore')
  return (
    <View accessible role="img" aria-label={`${nick}, ${points}`} style={styles.frame}>
      <Animated.View style={[styles.light, loop(turn, 3000), { animationTimingFunction: 'linear' }]}>
        <FrescoImage source={SCOREBOARD_ART.resultLight} style={StyleSheet.absoluteFill} />
      </Animated.View>
      <View style={styles.face}>
        <Avatar uri={avatar} name={nick} size={FACE} ring={{ color: WIN_RING_COLOR, width: 2 }} />
      </View>
      <FrescoImage source={SCOREBOARD_ART.resultTop} style={StyleSheet.absoluteFill} />
      <Text allowFontScaling={false} style={styles.score}>
        {points}
      </Text>
    </View>
  )
}

const turn = { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } }

const STAGE = 204
const FACE = 80
/** The crown's picture: the face lies in its opening, the points on the plate below. */
const FRAME = 160
const OPENING = { x: 80, y: 84 }
const PLATE = { top: 121, height: 24 }
const LIGHT = 260

const styles = StyleSheet.create({
  card: { width: 312, height: 430, overflow: 'hidden', borderRadius: radius.xl, backgroundColor: colors.surfaceModal },
  backdrop: { position: 'absolute', top: 0, left: 0, right: 0, height: STAGE },
  stage: { height: STAGE, alignItems: 'center', paddingTop: spacing.md },
  draw: { width: 220, height: 150 },
  frame: { width: FRAME, height: FRAME },
  light: {
    position: 'absolute',
    top: OPENING.y - LIGHT / 2,
    left: OPENING.x - LIGHT / 2,
    width: LIGHT,
    height: LIGHT,
  },
  face: { position: 'absolute', top: OPENING.y - FACE / 2, left: OPENING.x - FACE / 2 },
  score: {
    ...typography.md,
    position: 'absolute',
    left: 0,
    right: 0,
    top: PLATE.top,
    lineHeight: PLATE.height,
    fontWeight: typography.weight.bold,
    textAlign: 'center',
    color: WIN_SCORE_COLOR,
  },
  nick: { ...typography.h3, maxWidth: 240, marginTop: -spacing.sm, color: colors.white },
  list: { flexGrow: 1, paddingHorizontal: spacing.lg, paddingBottom: spacing.sm },
  close: {
    position: 'absolute',
    top: spacing.s4,
    right: spacing.s4,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.6 },
  cross: { width: 22, height: 22 },
})
