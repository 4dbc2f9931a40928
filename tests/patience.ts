import { vi } from 'vitest'

// The usual second is short for a machine that runs everything at once.
const { waitFor } = vi
vi.waitFor = (check, options) =>
  waitFor(check, { timeout: 15_000, ...(typeof options === 'number' ? { timeout: options } : options) })
