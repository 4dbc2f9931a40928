import type { LudoSound } from '../ludoAssets'
import type { Ludo106State } from '../ludoState'

/** What one hears when an event has left the table like this. */
export function soundOf(before: Ludo106State, { dice, myFinish, myUid, over, turn }: Ludo106State): LudoSound | null {
  if (over && !before.over) return over.find(({ uid }) => uid === myUid)?.rank === 1 ? 'win' : 'lost'
  if (myFinish && !before.myFinish) return 'win'
  if (dice.skipTick > before.dice.skipTick) return 'threeSix'
  if (dice.sixTick > before.dice.sixTick) return 'six'
  return turn !== before.turn && turn?.uid === myUid && turn.phase === 'roll' && !turn.isSpent ? 'myTurn' : null
}
