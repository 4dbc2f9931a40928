import type { TestProject } from 'vitest/node'
import { buildWeb } from '../scripts/buildWeb'

declare module 'vitest' {
  interface ProvidedContext {
    /** Folder of the built page. */
    web: string
  }
}

/** Before the first walk: each of them would read all sources to see whether the page is still the newest. */
export default ({ provide }: TestProject) => provide('web', buildWeb())
