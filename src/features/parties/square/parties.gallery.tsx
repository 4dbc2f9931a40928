import type { Party } from '@protocol/parties'
import { art, Example } from '@/ui/Example'
import { RankRow } from '../star/RankRow'
import { PartyCard } from './PartyCard'

const now = Date.now()
const HOUR = 3_600_000
const owner = { id: 'u1', name: 'Ayşe', avatar: art('avatar/ayse.webp') }
const party: Party = {
  id: 'p1',
  topic: 'Çatıda Fener Gecesi',
  posterUrl: art('poster/roof.webp'),
  status: 'upcoming',
  startAt: now + 30 * HOUR,
  subscriberCount: 1250,
  owner,
  room: { id: 'r1' },
}
const long = 'A very long topic that goes on and on, as people write it when nobody stops them, up to 80'

const cards: [string, Partial<Party>][] = [
  ['To come', {}],
  ['Soon, with the longest words', { startAt: now + HOUR / 2, topic: long, owner: { id: 'u2', name: long } }],
  ['Goes on', { type: 'birthday', status: 'live' }],
  ['Goes on in no room', { type: 'anniversary', status: 'live', room: null }],
  ['In review', { status: 'pending', isMine: true }],
  ['Not approved', { status: 'rejected', isMine: true }],
  ['Over', { status: 'ended', isMine: true }],
  ['Without poster, owner and time', { posterUrl: '', owner: null, startAt: 'soon' }],
]

const star = { ...owner, value: 1_999_999 }
const fan = { id: 'u3', name: 'Can', avatar: art('avatar/can.webp'), value: 1999 }

export function Gallery() {
  return (
    <>
      {cards.map(([name, fields]) => (
        <Example key={name} name={`PartyCard: ${name}`}>
          <PartyCard
            showReview
            party={{ ...party, id: name, ...fields }}
            nowMs={now}
            onPress={() => {}}
            onJoin={() => {}}
          />
        </Example>
      ))}
      <Example name="RankRow: the first, others, without a fan">
        <RankRow row={{ rank: 1, presenter: star, fan }} />
        <RankRow row={{ rank: 1, presenter: star }} />
        <RankRow row={{ rank: 2, presenter: { ...star, name: long }, fan: { ...fan, name: long, value: 4e9 } }} />
        <RankRow row={{ rank: 100, presenter: { name: 'Hidden User 48213', value: 7 } }} />
      </Example>
    </>
  )
}
