/*
 * Registers the scoreboard's three room layers on import, the sheet, its rules and the result.
 */
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { ScoreboardResultModal } from './ScoreboardResultModal'
import { ScoreboardRulesModal } from './ScoreboardRulesModal'
import { ScoreboardSheet } from './ScoreboardSheet'
import './scoreboardState'

roomLayers.add({ id: 'scoreboard', order: 100, Component: ScoreboardSheet })
// Above the sheet that leads there.
roomLayers.add({ id: 'scoreboardRules', order: 110, Component: ScoreboardRulesModal })
// The lowest of the three. It follows the store instead of being opened: a result brings it up,
// and closing sets the field back to null.
roomLayers.add({
  id: 'scoreboardResult',
  order: 90,
  when: ({ scoreboardResult }) => scoreboardResult !== null,
  Component: Result,
})

function Result() {
  const result = useRoom((room) => room.scoreboardResult)
  return (
    result && <ScoreboardResultModal result={result} onClose={() => useRoom.setState({ scoreboardResult: null })} />
  )
}
