import { expect, test } from 'vitest'
import { deriveTeamFromSeat, type HostTeam } from './battleTeams'

test.each<[seatCount: number, HostTeam, teams: string]>([
  [9, 'none', '-rrbbrrbb-'],
  [12, 'blue', 'brrbbrrbb-'],
  [8, 'red', 'rrbbrrbb--'],
  [5, 'red', 'rrbbrrbb--'],
])('teams in a room of %i seats, the host on %s', (seatCount, hostTeam, teams) => {
  const seats = Array.from(teams, (_, i) => deriveTeamFromSeat(i + 1, seatCount, hostTeam))
  expect(seats.map((team) => team?.[0] ?? '-').join('')).toBe(teams)
  expect(deriveTeamFromSeat(0, seatCount, hostTeam)).toBeNull()
})
