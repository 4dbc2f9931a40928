import { fieldsOf, numberOf, recordsIn, textIn } from '@/core/records'

export type LudoPlay = {
  id: string
  /** From 0; for whoever came without one, their place in the list. */
  place: number
  name?: string
  avatar?: string
  hasWon: boolean
  coins: number
  kills: number
}

const LAST = 9

/** Who played, the winner first. The page of a game sends it, and may send anything. */
export function playsIn(result: unknown): LudoPlay[] {
  const { plays } = fieldsOf(result)
  const rankOf = ({ rank }: Record<string, unknown>) =>
    rank === undefined || rank === null ? undefined : numberOf(rank)
  return recordsIn(plays)
    .sort((one, other) => (rankOf(one) ?? LAST) - (rankOf(other) ?? LAST))
    .map((row, i) => {
      const id = String(row.id ?? '')
      return {
        id,
        place: rankOf(row) ?? i,
        name: textIn(row, 'name'),
        avatar: textIn(row, 'head'),
        hasWon: numberOf(row.win) === 1,
        coins: numberOf(row.coin),
        kills: numberOf(row.kills),
      }
    })
}

const marks = ['🥇', '🥈', '🥉', '4️⃣']

export const markOf = (place: number): string => marks[place] ?? `${place + 1}.`
