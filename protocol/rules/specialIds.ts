type Shape = { prefix?: string; pattern?: string }

/** What an ID of this shape looks like. */
export function exampleFor({ prefix, pattern }: Shape): string {
  const symbols = [...new Set(pattern)]
  const digits = [...(pattern ?? '')].map((symbol) => SAMPLE[symbols.indexOf(symbol) % SAMPLE.length])
  return (prefix || 'TR') + digits.join('')
}

const SAMPLE = '7139528460'

/** Whether an ID is the prefix and digits of this shape: equal symbols, equal digits; different ones, different digits. */
export function matchesPattern(value?: string, prefix?: string, pattern = ''): boolean {
  const id = (value ?? '').toUpperCase()
  const start = (prefix ?? '').toUpperCase()
  const digits = id.slice(start.length)
  if (!id.startsWith(start) || !/^[0-9]+$/.test(digits) || digits.length !== pattern.length) return false
  return shapeOf(digits) === shapeOf(pattern)
}

/** Where each character was first seen: two texts of one shape give the same. */
const shapeOf = (text: string) => [...text].map((character) => text.indexOf(character)).join()
