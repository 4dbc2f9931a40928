const names: Record<number, string> = { 6: 'Altın', 7: 'Platin', 8: 'Elmas', 9: 'Onur' }

/** A guardian's tier by name. The names are the same in every language. */
export function tierNameTr(level: unknown): string {
  const tier = Number(level)
  // Not a number counts as none.
  if (!(tier > 0)) return ''
  return names[tier] ?? (tier < 6 ? `Gümüş LV${tier}` : 'Supreme')
}
