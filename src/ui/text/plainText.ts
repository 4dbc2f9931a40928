/** For searching: "turkiye" finds "Türkiye", "istanbul" finds "İstanbul", "cote d'ivoire" finds "Côte d’Ivoire". */
export const plainText = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\p{M}'’]/gu, '')
    .toLowerCase()
    .replaceAll('ı', 'i')
    .trim()
