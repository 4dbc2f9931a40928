/** A picture that `npm run art` draws. The ending of `path` decides the format. */
export type Drawing = { path: string; width: number; height?: number; svg: string }

/** A drawing on a square of `side` units. No text inside: fonts differ between machines. */
export function svg(side: number, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${side} ${side}">
  <defs>
    <linearGradient id="brand" x1="0" y1="0.1" x2="0.95" y2="0.95">
      <stop offset="0" stop-color="#50e0ff"/><stop offset="0.25" stop-color="#00dcff"/>
      <stop offset="0.6" stop-color="#7c6ef9"/><stop offset="1" stop-color="#ff5aa8"/>
    </linearGradient>
    <radialGradient id="night" cx="0.5" cy="0.35" r="0.8">
      <stop offset="0" stop-color="#0a3850"/><stop offset="0.6" stop-color="#04101a"/><stop offset="1" stop-color="#02060a"/>
    </radialGradient>
  </defs>
  ${content}
</svg>`
}
