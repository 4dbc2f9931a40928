const MAX = 3

/** The own country first, then those where rooms are open. */
export function chipCountries(own: string, active: readonly string[]): string[] {
  return [...new Set([own, ...active])].filter(Boolean).slice(0, MAX)
}
