import type { WebPageHandle } from '@/platform/WebPage.types'
import { askExitState } from '../web/gameBridge'

const PATIENCE_MS = 700

const choice = (value: unknown): boolean | null => (typeof value === 'boolean' ? value : null)

/** Asks a page whether one may leave. Every question gets its answer in time; null when the page doesn't say. */
export function createExitProbe() {
  let settle: (inGame: boolean | null) => void = () => {}
  let running: boolean | null = null

  return {
    /** As the page said last. */
    running: () => running,

    ask(page: WebPageHandle | null): Promise<boolean | null> {
      if (!page) return Promise.resolve(null)
      running = null
      return new Promise((resolve) => {
        settle = resolve
        setTimeout(() => resolve(null), PATIENCE_MS)
        page.run(askExitState)
      })
    },

    /** Takes "EXIT_STATE", whatever is in it. */
    take(message: { inGame?: unknown; running?: unknown }): void {
      running = choice(message.running)
      settle(choice(message.inGame))
    },
  }
}
