import type { ServerEventName } from '@protocol/events'
import { expect, test } from 'vitest'
import { idOf } from '../../people/samplePeople'
import { startServer } from '../../startServer'
import { enterRoom, signIn } from '../visitor'

const roomId = idOf('On İki')

test('a room’s chat: who may write, how much, and what others learn of those who hide', async () => {
  const server = await startServer({ port: 0 })
  async function enter(name: string) {
    const { socket, about, send } = await enterRoom(await signIn(server.address, name), roomId)
    const say = (message: string, replyTo?: unknown) => send('voice:send_message', { message, type: 'text', replyTo })
    return { socket, say, last: <Name extends ServerEventName>(event: Name) => about(event).at(-1) }
  }
  try {
    const can = await enter('can')
    const leyla = await enter('leyla')

    /** What others have said by now. Their answer may come before Can's own line has brought him the words. */
    async function heard() {
      await can.socket.emitWithAck('voice:get_messages', { roomId })
      return can.last('voice:message_received')?.message
    }

    await leyla.say(' Pst ')
    const whisper = await heard()
    await can.say('Kim o?', whisper?._id)
    expect(whisper).toMatchObject({ message: 'Pst', user: { hiddenId: 48213 } })
    expect(can.last('voice:message_received')?.message).toMatchObject({
      replyTo: { name: 'Hidden User 48213', text: 'Pst' },
    })
    await can.socket.emitWithAck('voice:get_messages', { roomId })
    const history = can.last('voice:messages_history')?.messages
    expect(history?.slice(-2).map(({ message }) => message)).toEqual(['Pst', 'Kim o?'])
    expect(JSON.stringify(history)).not.toMatch(/Leyla/i)

    // Answers take a while to write, and a full room goes on meanwhile.
    await server.control.press('Numbered lines', { room: 'On İki', perSecond: 1000, seconds: 0.1 })
    await expect.poll(() => can.last('voice:message_received')?.message?.message).toBe('100')
    await leyla.say('Ben!', whisper?._id)
    expect(await heard()).toMatchObject({ replyTo: { text: 'Pst' } })
    expect(can.last('voice:messages_history')?.messages).toHaveLength(50)

    expect([await can.say(' '), await can.say('x'.repeat(501))]).toMatchObject([{ ok: false }, { ok: false }])
    for (let i = 2; i <= 10; i++) await can.say(`${i}`)
    expect(can.last('voice:rate_limited')).toBeUndefined()
    await can.say('11')
    expect(can.last('voice:rate_limited')).toMatchObject({ event: 'voice:send_message' })
    expect(can.last('voice:message_received')?.message?.message).toBe('10')

    const command = (event: string) => can.socket.emitWithAck(event, { roomId })
    expect(await command('voice:clear_chat')).toMatchObject({ code: 'ERROR_PERMISSION' })
    await server.control.press('Role in a room', { person: 'can', room: 'On İki', role: 'host' })
    await command('voice:lock_chat')
    expect(await leyla.say('Ben de')).toMatchObject({ code: 'ERROR_PERMISSION' })
    expect(leyla.last('voice:chat_locked')).toBeDefined()
    await command('voice:clear_chat')
    await leyla.socket.emitWithAck('voice:get_messages', { roomId })
    expect(leyla.last('voice:messages_history')?.messages).toEqual([])
  } finally {
    await server.stop()
  }
})
