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
  run('reconnect')
  run('foreground')
  await first
  expect(runs).toEqual(['start', 'reconnect'])

  const last = run('foreground')
  run('reconnect')
  stop()
  await last
  expect(runs).toEqual(['start', 'reconnect', 'foreground'])
})
