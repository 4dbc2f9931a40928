import { expect, test } from 'vitest'
import { signIn } from '../rooms/visitor'
import { startServer } from '../startServer'

test('people follow and ask each other, and each sees only their own side of it', async () => {
  const server = await startServer({ port: 0 })
  const [ayse, can] = [await signIn(server.address, 'ayse'), await signIn(server.address, 'can')]
  const errors = async (...paths: string[]) => {
    const answers = []
    for (const path of paths) answers.push((await can.send('POST', `/users/${path}`)).error)
    return answers
  }
  const follow = `${ayse.id}/follow`
  const ask = `${ayse.id}/friend-request`

  expect(await errors(follow, follow, ask, ask, `${can.id}/friend-request`)).toEqual([
    undefined,
    'ALREADY_FOLLOWING',
    undefined,
    'REQUEST_ALREADY_SENT',
    'CANNOT_SEND_TO_SELF',
  ])
  const seenBy = async (viewer: typeof can, id: string) => (await viewer.send('GET', `/users/${id}`)).data.user
  const seen = await seenBy(can, ayse.id)
  expect(seen.relationship).toMatchObject({ isFollowing: true, isFriend: false, hasSentFriendRequest: true })
  expect(JSON.stringify(seen)).not.toMatch(/example.com|phoneNumber|wallets/)
  const other = { isFollowing: false, hasSentFriendRequest: false, hasReceivedFriendRequest: true }
  expect((await seenBy(ayse, can.id)).relationship).toMatchObject(other)

  await ayse.send('POST', `/users/${can.id}/follow`)
  expect(await errors(ask)).toEqual(['ALREADY_FRIENDS'])
  await can.send('DELETE', `/users/${follow}`)
  await ayse.send('POST', `/users/${can.id}/block`)
  expect(await errors(follow)).toEqual(['USER_BLOCKED'])
  await server.stop()
})
