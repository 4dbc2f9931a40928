/** What two people can be to each other, by the number of the relation. */
export const relateNames: Readonly<Record<number, string>> = {
  1: 'CP',
  2: 'Tatlım',
  3: 'Koruyucu',
  4: 'Dostum',
  5: 'Sırdaş',
  6: 'Kanka',
  7: 'Yardımcı',
  8: 'Hayal partneri',
  9: 'Sevgili',
  10: 'Eş',
  11: 'Aşık',
}

/** Couples have words for some of them. */
const coupleNumbers: Readonly<Record<string, number>> = { couple: 10, lover: 11, bfgf: 9, bestie: 6, confidant: 5 }

export const coupleTypes = Object.keys(coupleNumbers)

export const coupleLabel = (type: string | null | undefined): string =>
  relateNames[coupleNumbers[type ?? ''] ?? 1] ?? ''
