const windowMs = 60_000
const maxForwarded = 50

const openWindow = () => ({ windowStart: Date.now(), forwarded: 0, droppedDuplicates: 0, droppedHardCap: 0 })

/** Lets every error through once a minute, and no more than 50 of them. */
export function createErrorWindow() {
  let counts = openWindow()
  const seen = new Set<string>()

  return {
    shouldForward(error: Error): boolean {
      if (Date.now() - counts.windowStart >= windowMs) {
        counts = openWindow()
        seen.clear()
      }
      const fingerprint = errorFingerprint(error)
      if (seen.has(fingerprint)) {
        counts.droppedDuplicates += 1
        return false
      }
      if (counts.forwarded >= maxForwarded) {
        counts.droppedHardCap += 1
        return false
      }
      seen.add(fingerprint)
      counts.forwarded += 1
      return true
    },

    stats: () => ({ ...counts, windowAgeMs: Date.now() - counts.windowStart, uniqueFingerprints: seen.size }),
  }
}

function errorFingerprint({ name, message, stack = '' }: Error): string {
  const place = stack.split('\n').slice(0, 3).join('|').slice(0, 200)
  return `${name}|${message.slice(0, 100)}|${place}`
}
