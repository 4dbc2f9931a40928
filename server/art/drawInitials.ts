/*
 * Renders up to two characters of a name as a square PNG, with colours and size taken from query
 * texts.
 */
import sharp from 'sharp'

export type InitialsQuery = { name?: string; background?: string; color?: string; size?: string }

/**
 * Three to six hex digits without the #; anything else falls back to the usual colour.
 */
const colour = (text: string | undefined, usual: string) => (/^[\da-f]{3,6}$/i.test(text ?? '') ? `#${text}` : usual)

/** The first letters of a name on a coloured square. */
export function drawInitials({ name = 'User', background, color, size }: InitialsQuery): Promise<Buffer> {
  // Absent, zero or unreadable sizes become 64; then 5 is raised to 16 and 9000 lowered to 512.
  const side = Math.min(Math.max(Number(size) || 64, 16), 512)
  const letters = name
    .replace(/[^\p{L}\p{N} ]/gu, '')
    .slice(0, 2)
    .toUpperCase()
  const text = `<text x="50" y="64" font-family="sans-serif" font-size="40" text-anchor="middle" fill="${colour(color, '#ffffff')}">${letters}</text>`
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><rect width="100" height="100" fill="${colour(background, '#6366f1')}"/>${text}</svg>`
  return sharp(Buffer.from(svg), { density: 200 }).resize(side, side).png().toBuffer()
}
