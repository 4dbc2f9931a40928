/** What a text says, if it is JSON. Any other comes back as it is. */
export function readJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}
