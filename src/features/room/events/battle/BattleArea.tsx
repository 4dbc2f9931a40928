import { useRoom } from '@/features/visit/useRoom'
import { BattleSeatingLayout } from './BattleSeatingLayout'
import { cancelBattle } from './battleActions'
import { TeamBattleScoreBar } from './TeamBattleScoreBar'

/** In place of the usual seats while two teams fight, or get ready to. */
export function BattleArea() {
  return (
    <>
      <BattleSeatingLayout />
      <Scores />
    </>
  )
}

/** Draws by itself: points change many times a second. */
function Scores() {
  const activeBattle = useRoom((room) => room.activeBattle)
  const isHost = useRoom((room) => room.isHost)
  return <TeamBattleScoreBar activeBattle={activeBattle} isHost={isHost} onCancel={cancelBattle} />
}
