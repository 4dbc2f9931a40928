import type { TestProject } from 'vitest/node'
import { buildWeb } from '../scripts/buildWeb'

declare module 'vitest' {
  interface ProvidedContext {
    /** Folder of the built page. */
    web: string
    /** Whether that page tells in the console what React finds wrong: `--mode development`. */
    warns: boolean
  }
}

/** Before the first walk: each of them would read all sources to see whether the page is still the newest. */
export default ({ provide, vitest }: TestProject) => {
  const warns = vitest.vite.config.mode === 'development'
  provide('warns', warns)
  provide('web', buildWeb({ warns }))
}
