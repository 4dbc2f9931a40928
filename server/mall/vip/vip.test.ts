/*
 * Tests each VIP switch by gathering what Can learns of Zeynep with it on and with it off, and
 * comparing the two field by field. All cases share one server and its state, so their order
 * matters, and each one leaves its switch off for the next.
 */
import type { VipSetting } from '@protocol/vip'
import { afterAll, expect, test } from 'vitest'
import { connect, startWithPhones } from '../../chat/phone'
import { signIn } from '../../room/visitor'

const { server, can } = await startWithPhones()
const zeynep = await connect(await signIn(server.address, 'zeynep'))
await can.send('POST', `/users/${zeynep.id}/friend-request`)
await zeynep.send('POST', `/users/${can.id}/friend-request/accept`)
afterAll(() => server.stop())

/** All that Can learns of her, by the names of its fields. */
async function seen(): Promise<Record<string, unknown>> {
  // She visits, and below reads his message, before he looks, so that there is something to hide.
  await zeynep.send('GET', `/users/${can.id}?recordVisit=true`)
  const { conversationId, messageId } = await can.emit('chat_message_send', {
    recipientId: zeynep.id,
    message: 'selam',
    messageType: 'text',
  })
  await zeynep.emit('chat_message_read', { messageId, senderId: can.id })
  const [{ status }] = (await can.send('GET', `/chat/conversations/${conversationId}/messages?page=1&limit=1`)).data
    .messages
  // Her settings differ between the two rounds by themselves and would show up as a hidden field.
  const { vipSettings: _, ...profile } = (await can.send('GET', `/users/${zeynep.id}`)).data.user
  const isHer = ({ _id }: { _id: string }) => _id === zeynep.id
  const { users } = (await can.send('GET', '/users/search?query=zeynep')).data
  const { visitors } = (await can.send('GET', '/users/visitors')).data
  const hasVisited = visitors.some(({ user }: { user: { _id: string } }) => isHer(user))
  // `list` must end in ? or &, as the paging is added straight to it: 'friends?' becomes
  // friends?page=1&limit=50.
  const isListed = async (list: string) => {
    const { rooms } = (await can.send('GET', `/voice/rooms/${list}page=1&limit=50`)).data
    return rooms.some(({ host }: { host: { _id: string } }) => isHer(host))
  }
  const home = { isInCountry: await isListed('hot?country=Turkey&'), isAmongFriends: await isListed('friends?') }
  return { ...profile, status, isFound: users.some(isHer), hasVisited, ...home }
}

test.each<[VipSetting, hidden: string[]]>([
  // The first, while she has never visited him.
  ['hideProfileVisits', ['hasVisited']],
  ['hideCountry', ['location', 'isInCountry']],
  ['hideAge', ['age', 'dateOfBirth']],
  ['disableFindMe', ['isFound', 'isAmongFriends']],
  ['hideOnlineStatus', ['isOnline', 'isAmongFriends']],
  ['hideReadReceipts', ['status']],
  ['hideRoleBadges', ['businessRoles']],
  ['isInvisible', ['isInCountry', 'isAmongFriends', 'hiddenId']],
])('%s hides what it says, and nothing more', async (name, hidden) => {
  // On comes before off: a visit that was recorded openly would still be in his list afterwards,
  // and hasVisited would be true both times.
  await zeynep.send('PUT', '/vip/settings', { [name]: true })
  const after = await seen()
  await zeynep.send('PUT', '/vip/settings', { [name]: false })
  const before = await seen()
  // Takes the keys of both, as a field may exist in one round only. Those of `before` come first,
  // which is why hiddenId, found only while she is invisible, is expected last.
  const fields = Object.keys({ ...before, ...after })
  expect(fields.filter((field) => JSON.stringify(before[field]) !== JSON.stringify(after[field]))).toEqual(hidden)
})
