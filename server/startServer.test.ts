/*
 * Starts a real server for each test, on a free port, and checks it from outside through HTTP and
 * a live connection. The tests cover which addresses get the built page, an event answered with
 * raw text, and the operator's buttons. Each one stops its server at the end.
 */
import { once } from 'node:events'
import { mkdtempSync, writeFileSync } from 'node:fs'
import { get } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { Refusal } from './core/refuse'
import { signIn } from './room/visitor'
import { startServer } from './startServer'

test('places in the app get its page, a call that does not exist gets none', async () => {
  // A built page of a single file is enough here; a folder of its own keeps runs apart.
  const web = mkdtempSync(join(tmpdir(), 'web-'))
  writeFileSync(join(web, 'index.html'), 'The page')
  const server = await startServer({ port: 0, web })
  // Hides the `get` of `node:http` within this test. For any status but 200 it gives false in
  // place of the body.
  const get = async (path: string) => {
    const answer = await fetch(server.address + path)
    return [answer.status, answer.status === 200 && (await answer.text())]
  }
  expect(await get('?as=ayse')).toEqual([200, 'The page'])
  expect(await get('rooms/7')).toEqual([200, 'The page'])
  expect(await get('api/v1/nothing')).toEqual([404, false])
  // A version that doesn't exist must not fall through to the page either.
  expect(await get('api/v2/rooms')).toEqual([404, false])
  // Or browsers would miss it for a year, also once it is there.
  const lost = await fetch(`${server.address}part-${'0'.repeat(32)}.js`)
  expect([lost.status, lost.headers.get('cache-control')]).toEqual([404, 'no-cache'])
  await server.stop()
})

test('an event can be answered with a text that is no JSON', async () => {
  const server = await startServer({ port: 0 })
  const socket = (await signIn(server.address, 'ayse')).connect()
  await server.control.press('Answer in place of a call', { call: 'home:watch', body: '<html>' })
  expect(await socket.emitWithAck('home:watch')).toBe('<html>')
  // The prepared answer serves one call; the second gets the usual one.
  expect(await socket.emitWithAck('home:watch')).not.toBe('<html>')
  socket.disconnect()
  await server.stop()
})

test('every button of the operator does something, or says why not, and only to this machine', async () => {
  const server = await startServer({ port: 0 })
  const { buttons } = await (await fetch(`${server.address}operator/state`)).json()
  // A site may have its own name lead here.
  const request = get(`${server.address}operator/state`, { headers: { host: 'site.example' } })
  const [{ statusCode }] = await once(request, 'response')
  expect(statusCode).toBe(404)
  const broken: string[] = []
  // One after the other, on the same server, so each button meets what the earlier ones left
  // behind. A `Refusal` counts as saying why not; any other error is collected with its label, so
  // that one run shows them all.
  for (const { label } of buttons) {
    await server.control.press(label, { person: 'ayse' }).catch((error) => {
      if (!(error instanceof Refusal)) broken.push(`${label}: ${error}`)
    })
  }
  expect(broken).toEqual([])
  await server.stop()
})
