import type { ModuleRunner } from 'vite/module-runner'
import { type RunnerTestFile, TestRunner, vi } from 'vitest'

/** Starting a worker takes longer than most tests. So files share them, and each finds its worker as good as new. */
export default class FreshRunner extends TestRunner {
  override onCollectStart(file: RunnerTestFile) {
    vi.useRealTimers()
    vi.unstubAllGlobals()
    vi.unstubAllEnvs()
    // The type calls it private, but runners of one's own are given it for such things.
    const { moduleRunner } = this as unknown as { moduleRunner: ModuleRunner }
    moduleRunner.clearCache()
    super.onCollectStart(file)
  }

  /** What a file has only begun to load would come into the next one, without its mocks. */
  override async onAfterRunFiles() {
    vi.useRealTimers()
    await vi.dynamicImportSettled()
    super.onAfterRunFiles()
  }
}
