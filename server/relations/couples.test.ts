import { expect, test } from 'vitest'
import { startForTwo } from '../rooms/visitor'

test('two part, one asks again, and only the other can accept', async () => {
  const { server, ayse, can } = await startForTwo()
  const statuses = async () => {
    const [mine, theirs] = [
      await ayse.send('GET', `/relationships/status/${can.id}`),
      await can.send('GET', `/relationships/status/${ayse.id}`),
    ]
    return [mine.data?.status, theirs.data?.status]
  }
  const answer = (who: typeof can, id: string, accept: boolean) =>
    who.send('POST', `/relationships/${id}/respond`, { accept })

  expect(await statuses()).toEqual(['bonded', 'bonded'])
  await ayse.send('DELETE', `/relationships/${can.id}`)
  expect(await statuses()).toEqual([undefined, undefined])

  await server.control.press('Ask to be a couple', { person: 'can', whom: 'ayse' })
  expect(await statuses()).toEqual(['pending_received', 'pending_sent'])
  expect((await answer(can, ayse.id, true)).error).toBe('STATE_CHANGED')
  await answer(ayse, can.id, true)
  expect(await statuses()).toEqual(['bonded', 'bonded'])
  expect((await can.send('POST', `/relationships/${ayse.id}/cancel`)).error).toBe('STATE_CHANGED')
  await server.stop()
})
