import { fixed, typedDecimal } from '@/core/numbers'

/** What reckoning with another currency may leave. */
const NOISE = 0.001

/** Beans for what somebody has typed in a currency; `buyRate`: its units for one bean. 0 if it isn't clear. */
export const beansTyped = (text: string, buyRate: number): number => (typedDecimal(text) || 0) / (buyRate || 1)

/** What "All" writes: whole units, or cents where there are no more, though all of the balance is meant. */
export function allTyped(balance: number, buyRate: number): string {
  const units = balance * (buyRate || 1)
  return String(units < 1 ? Number(fixed(units, 2)) : Math.floor(units))
}

/** Of an amount that is a little above the balance, the balance is paid. So it is of what "Max" says, rounded up to the cent. */
export function payable(amount: number, balance: number): number | 'nothing' | 'too much' {
  if (!(amount > 0)) return 'nothing'
  const isCovered = amount <= balance + NOISE || amount === Number(fixed(balance, 2))
  return isCovered ? Math.min(amount, balance) : 'too much'
}
