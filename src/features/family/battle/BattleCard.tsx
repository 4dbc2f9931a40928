/** The family's battle, or the invitation to one. */
export function BattleCard() {
  return null
}
