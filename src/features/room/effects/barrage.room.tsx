import { useEffect, useState } from 'react'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import type { UserLine } from '@/features/visit/chat/chatTypes'
import { maskLines } from '@/features/visit/chat/maskLines'
import { mutedPeople } from '@/features/visit/chat/mutedPeople'
import { isLeftOut } from '@/features/visit/chat/roomChat'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { maskGrab, toGrabCard } from '../events/pouch/grabCards'
import { BarrageLane } from './BarrageLane'
import type { BarrageCard } from './barrage'
import { EffectLayer } from './EffectLayer'
import { useEffectsSeen } from './useEffectsSeen'
import { useRoomEffects } from './useRoomEffects'

// Above vehicles: somebody has paid for the words.
roomLayers.add({ id: 'barrage', order: 65, when: () => true, Component: Barrage })

const MOST_CARDS = 40

function Barrage() {
  const isSeen = useEffectsSeen()
  return <EffectLayer>{isSeen && <FlyingCards />}</EffectLayer>
}

/** What people have paid for flies across the room, and after it what they get of pouches. */
function FlyingCards() {
  const grabs = useGrabs()
  const messages = useFlyingMessages()
  return <BarrageLane cards={[...messages, ...grabs]} />
}

function useGrabs(): BarrageCard[] {
  const [cards, setCards] = useState<readonly BarrageCard[]>([])
  const hidden = useRoom((room) => room.hidden)
  useSocketEvents({
    'pouch:grab_barrage': (news) => setCards((all) => [...all, toGrabCard(news)].slice(-MOST_CARDS)),
  })
  return cards.map((card) => maskGrab(card, hidden))
}

function useFlyingMessages(): BarrageCard[] {
  const [lines, setLines] = useState<readonly UserLine[]>([])
  const hidden = useRoom((room) => room.hidden)

  useRoomEffects('flyingMessage', (line) => setLines((all) => [...all, line].slice(-MOST_CARDS)))
  // Whoever is silenced or deleted before their turn doesn't fly.
  useEffect(() => mutedPeople.subscribe(() => setLines((all) => all.filter((line) => !isLeftOut(line)))), [])
  useSocketEvents({
    'voice:message_deleted': ({ messageId }) =>
      setLines((all) => all.filter((line) => line.messageId !== String(messageId))),
    'voice:chat_cleared': () => setLines([]),
  })

  return (maskLines(lines, hidden) as readonly UserLine[]).map(toCard)
}

const toCard = ({ id, username: name, avatar, text }: UserLine): BarrageCard => ({
  id: String(id),
  kind: 'text',
  name,
  avatar,
  text,
})
