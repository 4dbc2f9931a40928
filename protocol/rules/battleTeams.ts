export type BattleTeam = 'red' | 'blue'
/** The host may stand between the teams. */
export type HostTeam = BattleTeam | 'none'

/** The team of a seat, counted from 1, in a room of so many seats. Null: it belongs to none. */
export function deriveTeamFromSeat(seatNumber: number, seatCount: number, hostTeam: HostTeam): BattleTeam | null {
  const hasHostSeat = seatCount >= 9
  if (hasHostSeat && seatNumber === 1) return hostTeam === 'none' ? null : hostTeam
  const place = seatNumber - (hasHostSeat ? 2 : 1)
  if (place < 0 || place >= 8) return null
  // Two rows of four: the left half is red.
  return place % 4 < 2 ? 'red' : 'blue'
}
