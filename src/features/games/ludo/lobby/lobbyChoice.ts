import type { Ludo106Config, LudoMode } from '@protocol/ludo'
import { definePreference } from '@/core/preferences'
import { fieldsOf } from '@/core/records'

/** What somebody wants to play. */
export type LobbyChoice = { mode: LudoMode; players: number; fee?: number }
type Opened = { mode?: number; players?: number; fee?: number } | undefined

export const firstChoice = ({ mode, players, fee }: Opened = {}): LobbyChoice => ({
  mode: (mode || 2) as LudoMode,
  players: players || 4,
  fee,
})

/** What isn't on offer gives way to the first that is. */
export function offered(choice: LobbyChoice, { modes, playerCounts, fees }: Ludo106Config): LobbyChoice {
  return {
    mode: listed(modes, choice.mode) ?? choice.mode,
    players: listed(playerCounts, choice.players) ?? choice.players,
    fee: listed(fees, choice.fee),
  }
}

const listed = <Value>(list: readonly Value[] | undefined, value: Value): Value | undefined =>
  list?.includes(value) ? value : list?.[0]

/** The last time's. A fee that stands already stays. */
export const restored = (choice: LobbyChoice, last: Partial<LobbyChoice>): LobbyChoice => ({
  ...choice,
  ...last,
  fee: choice.fee ?? last.fee,
})

export const lastChoice = definePreference<Partial<LobbyChoice>>(
  'ludo106_last_choice',
  {},
  {
    read: (text) => readChoice(JSON.parse(text)),
    write: ({ mode, players, fee }) => JSON.stringify({ mode, players, fee }),
  },
)

function readChoice(stored: unknown): Partial<LobbyChoice> {
  const { mode, players, fee } = fieldsOf(stored)
  return {
    ...((mode === 1 || mode === 2 || mode === 3) && { mode }),
    ...((players === 2 || players === 4) && { players }),
    ...(typeof fee === 'number' && { fee }),
  }
}
