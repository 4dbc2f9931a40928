export type NetworkNews = 'network.noInternet' | 'network.backOnline'

/** What to tell when the network was `before` and is `now`. `before` is null until the first report. */
export function networkNews(before: boolean | null, now: boolean): NetworkNews | null {
  if (before === now) return null
  if (!now) return 'network.noInternet'
  return before === null ? null : 'network.backOnline'
}
