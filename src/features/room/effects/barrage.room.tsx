import { useEffect, useState } from 'react'
import { useSocketEvents } from '@/core/useSocketEvents'
import type { UserLine } from '../chat/chatTypes'
import { maskLines } from '../chat/maskLines'
import { mutedPeople } from '../chat/mutedPeople'
import { isLeftOut } from '../chat/roomChat'
import { roomLayers } from '../session/roomLayers'
import { useRoom } from '../session/useRoom'
import { BarrageLane } from './BarrageLane'
import type { BarrageCard } from './barrage'
import { EffectLayer } from './EffectLayer'
import { takeNew } from './takeNew'
import { useEffectsSeen } from './useEffectsSeen'

roomLayers.add({ id: 'barrage', order: 55, when: () => true, Component: Barrage })

const MOST_CARDS = 40

function Barrage() {
  const isSeen = useEffectsSeen()
  return <EffectLayer>{isSeen && <FlyingMessages />}</EffectLayer>
}

/** What people have paid for flies across the room. */
function FlyingMessages() {
  const [lines, setLines] = useState<readonly UserLine[]>([])
  const hidden = useRoom((room) => room.hidden)

  useEffect(() => takeNew('flyingMessage', (line) => setLines((all) => [...all, line].slice(-MOST_CARDS))), [])
  // Whoever is silenced or deleted before their turn doesn't fly.
  useEffect(() => mutedPeople.subscribe(() => setLines((all) => all.filter((line) => !isLeftOut(line)))), [])
  useSocketEvents({
    'voice:message_deleted': ({ messageId }) =>
      setLines((all) => all.filter((line) => line.messageId !== String(messageId))),
    'voice:chat_cleared': () => setLines([]),
  })

  return <BarrageLane cards={(maskLines(lines, hidden) as readonly UserLine[]).map(toCard)} />
}

const toCard = ({ id, username: name, avatar, text }: UserLine): BarrageCard => ({
  id: String(id),
  kind: 'text',
  name,
  avatar,
  text,
})
