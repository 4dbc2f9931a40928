/*
 * Lays two kinds of marks over the bases of the board: a pulsing frame for the player whose turn
 * it is, and ice for each player who is frozen. Both read the controller's state and follow `rot`,
 * the board's rotation, so they stay on the right base however the board is turned. Positions are
 * counted in cells and become points in `yardBox`, which both marks share.
 */
import { canonicalBaseCenter, cornerOf, rotatePt } from '@protocol/rules/ludoBoard'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { useLudo } from '../controller/useLudo'
import { PROP } from '../ludoAssets'
import { COLOR_HEX } from './boardSizes'

type YardsProps = { controller: Ludo106Controller; cell: number }

/** Bases of six by six cells: whose turn it is, and who is frozen. */
export function Yards({ controller, cell }: YardsProps) {
  const rot = useLudo(controller, (state) => state.rot)
  const players = useLudo(controller, (state) => state.players)
  const turnUid = useLudo(controller, (state) => state.turn?.uid)
  // Without a turn, or with a uid that no player has, this is undefined and no frame is drawn.
  // Colours start at 1, so a plain truth check is enough.
  const color = players.find(({ uid }) => uid === turnUid)?.color
  // The uid as key gives each new player in turn a fresh frame, with its animation at the start.
  return (
    <>
      {color && <YardPulse key={turnUid} corner={cornerOf(color, rot)} cell={cell} color={COLOR_HEX[color]} />}
      {players.map(
        (player) =>
          player.ice && <Frost key={player.uid} {...rotatePt(canonicalBaseCenter(player.color), rot)} cell={cell} />,
      )}
    </>
  )
}

const GAP = 2
/**
 * Inset by the gap on all sides. With cells of 20 points, a base at x = 9 starts at 182 and is 116
 * wide.
 */
const yardBox = (x: number, y: number, cell: number) => ({
  left: x * cell + GAP,
  top: y * cell + GAP,
  width: 6 * cell - 2 * GAP,
  height: 6 * cell - 2 * GAP,
  borderRadius: cell / 2,
})

type YardPulseProps = { corner: number; cell: number; color: string }

/** `corner`: 0 top left, 1 top right, 2 bottom right, 3 bottom left. */
function YardPulse({ corner, cell, color }: YardPulseProps) {
  const loop = useLoop()
  // The board has 15 cells a side and a base 6, so the right and lower bases begin at cell 9.
  // Corner 2 gives 9 and 9, corner 3 gives 0 and 9.
  const isRight = corner === 1 || corner === 2
  // Below cells of 18.75 points the border stays at 3, or it would get too thin on small boards.
  const border = { borderWidth: Math.max(3, 0.16 * cell), boxShadow: `0 0 ${cell / 2}px ${color}` }
  return (
    <Animated.View
      style={[styles.pulse, yardBox(isRight ? 9 : 0, corner >= 2 ? 9 : 0, cell), border, loop(glowing, 1400)]}
    />
  )
}

/**
 * Begins and ends at the same opacity, so the loop has no visible jump.
 */
const glowing = { from: { opacity: 0.35 }, '50%': { opacity: 1 }, to: { opacity: 0.35 } }

/** Its middle in cells. */
const Frost = ({ x, y, cell }: { x: number; y: number; cell: number }) => (
  <View style={[styles.frost, yardBox(x - 3, y - 3, cell)]}>
    <FrescoImage source={PROP.ice} style={{ width: 3.4 * cell, height: 3.4 * cell, opacity: 0.95 }} />
  </View>
)

/**
 * Neither mark takes touches, so what lies beneath can still be pressed.
 */
const styles = StyleSheet.create({
  pulse: { position: 'absolute', borderColor: colors.white, pointerEvents: 'none' },
  frost: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'rgba(255,255,255,0.8)',
    backgroundColor: 'rgba(170,225,255,0.45)',
    pointerEvents: 'none',
  },
})
