const WIDEST = 150
const HIGHEST = 190
const SMALLEST = 60

type Size = { width: number; height: number }

/** The box of a chat picture: as large as fits, also for small ones. Very long ones are cut off. */
export function imageBox(width: number, height: number): Size {
  if (!(width > 0 && height > 0)) return { width: WIDEST, height: WIDEST }
  const scale = Math.min(WIDEST / width, HIGHEST / height)
  return { width: side(width * scale), height: side(height * scale) }
}

const side = (length: number) => Math.max(SMALLEST, Math.round(length))
