import { expect, test } from 'vitest'
import { oneAtATime } from './useResync'

test('what comes during a run brings one more, even after a failure', async () => {
  const runs: string[] = []
  const { run, stop } = oneAtATime(async (reason) => {
    runs.push(reason)
    await Promise.resolve()
    if (reason === 'start') throw new Error('offline')
  })
  const first = run('start')
  run('foreground')
  run('connect')
  run('foreground')
  await first
  expect(runs).toEqual(['start', 'connect'])

  const last = run('foreground')
  run('connect')
  stop()
  await last
  expect(runs).toEqual(['start', 'connect', 'foreground'])
})
