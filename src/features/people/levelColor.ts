/** Colour of a wealth or charm level. */
export function getLevelColor(_level: number): string {
  return '#9ca3af'
}
