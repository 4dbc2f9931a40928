/*
 * Registers two room layers when it is imported: the battle modal, added without a condition, and
 * the winner card, which shows while the room holds a `battleResult` and sets it to null when
 * dismissed.
 */
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { BattleWinnerCard } from './BattleWinnerCard'
import './battleState'
import { TeamBattleModal } from './TeamBattleModal'

roomLayers.add({ id: 'teamBattle', order: 100, Component: TeamBattleModal })
roomLayers.add({ id: 'battleWinner', order: 90, when: ({ battleResult }) => battleResult !== null, Component: Winner })

function Winner() {
  const result = useRoom((room) => room.battleResult)
  return <BattleWinnerCard visible resultData={result} onDismiss={() => useRoom.setState({ battleResult: null })} />
}
