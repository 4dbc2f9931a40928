/*
 * Lays out the scoreboard's pieces with made-up data: score plaques on seats in three sizes, count
 * bars, result modals, the sheet and the rules. The data is built here and handed over as props,
 * apart from the host flag, which goes into the room store while the gallery is mounted. Buttons
 * write to two local states, and these decide which result or layer is shown.
 */
import type { ScoreboardResult, ScoreboardState } from '@protocol/scoreboard'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { serverNow } from '@/core/serverClock'
import { hiddenLabel, MASK_AVATAR } from '@/features/people/hiddenNames'
import { useRoom } from '@/features/visit/useRoom'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { colors, spacing } from '@/ui/theme'
import { MicSlot } from '../../seats/MicSlot'
import { person } from '../../seats/samplePeople'
import { ScoreboardCountBar } from './ScoreboardCountBar'
import { ScoreboardResultModal } from './ScoreboardResultModal'
import { ScoreboardRulesModal } from './ScoreboardRulesModal'
import { ScoreboardSheet } from './ScoreboardSheet'

/**
 * The place in this list also gives the seat position and the level, so six scores run through
 * levels 1 to 6. The scores serve as React keys too and must differ.
 */
const scores = [0, 999, 1999, 12_340, 999_999, 1_234_567_890]

/**
 * `seconds` is the time left: `board(9)` ends nine seconds from now by the server's clock.
 * `change` is spread last, so it wins over the fields above it.
 */
const board = (seconds: number, change: Partial<ScoreboardState> = {}): ScoreboardState => ({
  status: 'running',
  clearMode: 'leave_seat',
  isManual: false,
  duration: 600,
  startedAt: new Date(serverNow() - 3590_000).toISOString(),
  endsAt: new Date(serverNow() + seconds * 1000).toISOString(),
  roundId: 'gallery',
  ...change,
})

/**
 * The default picture applies only when `avatar` is left out. An empty string is kept, which gives
 * the long nick a row without a picture.
 */
const standing = (nick: string, score: number, avatar = art(`avatar/${nick}.webp`)) => ({
  user: nick,
  nick,
  avatar,
  score,
})
/**
 * Equal scores, because both also stand in the draw.
 */
const [ayse, can] = [standing('Ayse', 12_340), standing('Can', 12_340)]
/**
 * Written with its mask already on, since these results go straight to the modal and don't pass
 * through `maskStandings`.
 */
const hidden = standing(hiddenLabel(48213), 40, MASK_AVATAR)
const results: [name: string, result: ScoreboardResult][] = [
  ['A winner', { draw: false, standings: [ayse, standing('Bartholomäus-Maximilian', 999, ''), hidden] }],
  ['A winner alone', { draw: false, standings: [ayse] }],
  ['Draw', { draw: true, standings: [ayse, can, hidden] }],
]

/** Rounds from their start to the winner. */
export function Gallery() {
  const [result, setResult] = useState<ScoreboardResult | null>(null)
  const [opened, setOpened] = useState<'sheet' | 'rules' | null>(null)
  const close = () => setOpened(null)

  // The store is shared, so the cleanup hands it to `useRoom.empty` when the gallery goes;
  // otherwise the host flag would stay behind.
  useEffect(() => {
    useRoom.setState({ isHost: true })
    return useRoom.empty
  }, [])

  return (
    <>
      {[56, 42, 29].map((size) => (
        <Example key={size} name={`Plaques on seats of ${size} points`}>
          <View style={styles.seats}>
            {scores.map((score, i) => (
              <MicSlot
                key={score}
                participant={person('Can', { seatMuted: i === 2, role: i === 3 ? 'host' : 'speaker' })}
                position={i + 1}
                slotSize={size}
                score={score}
                scoreLevel={i + 1}
              />
            ))}
          </View>
        </Example>
      ))}
      <Bars />
      <View style={styles.room}>
        {result && <ScoreboardResultModal result={result} onClose={() => setResult(null)} />}
      </View>
      <Example name="Result">
        {results.map(([name, shown]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => setResult(shown)} />
        ))}
      </Example>
      <Example name="Sheet and rules" row>
        <Button kind="quiet" label="Sheet" onPress={() => setOpened('sheet')} />
        <Button kind="quiet" label="Rules" onPress={() => setOpened('rules')} />
      </Example>
      <ScoreboardSheet visible={opened === 'sheet'} close={close} />
      <ScoreboardRulesModal visible={opened === 'rules'} close={close} />
    </>
  )
}

/**
 * Draws each board twice side by side, left for the host and right for a guest.
 */
function Bars() {
  // Built once, in the state's initialiser. `Gallery` renders again at each press of a button, and
  // boards built during render would then get new end times and start their count afresh.
  const [boards] = useState(() => [board(599), board(9), board(0, { isManual: true }), board(0, { status: 'idle' })])
  return (
    <Example name="Count bar: for a time, ending, by hand, between rounds; of the host and of guests">
      {boards.map((shown, i) => (
        <View key={i} style={styles.bars}>
          {[true, false].map((isHost) => (
            <View key={String(isHost)} style={styles.bar}>
              <ScoreboardCountBar board={shown} isHost={isHost} />
            </View>
          ))}
        </View>
      ))}
    </Example>
  )
}

const styles = StyleSheet.create({
  seats: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xl, paddingVertical: spacing.sm },
  bars: { flexDirection: 'row' },
  bar: { flex: 1, height: 40 },
  room: { height: 460, backgroundColor: colors.surfaceHigh },
})
