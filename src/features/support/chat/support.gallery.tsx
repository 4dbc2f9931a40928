import { art, Example } from '@/ui/Example'
import { EndedCard } from './EndedCard'
import { PaymentContextCard } from './PaymentContextCard'
import { QueuePlace } from './QueuePlace'
import { RatingCard } from './RatingCard'
import { SupportFaqCard } from './SupportFaqCard'
import { type ShownLine, SupportMessageRow } from './SupportMessageRow'
import { type SupportView, SupportViewContext } from './supportView'
import { useUserWords } from './userWords'

const long = 'Dün akşam 1100 coin aldım, para kartımdan çekildi ama coinler hâlâ gelmedi. Ekran: www.example.com/fis'
const line = (more: Partial<ShownLine>): ShownLine => ({
  ...{ _id: '1', key: '1', senderId: 'user', messageType: 'text', content: 'Merhaba!', status: 'sent' },
  sentAt: '2026-03-05T18:04:00',
  ...more,
})
const photo = { messageType: 'image', content: '', media: { originalUrl: art('photo/beach_can.webp') } }
const answer = { senderId: 'bot', content: 'Coins usually arrive within five minutes.', link: 'yuvo://recharge' }

const nothing = () => {}
const bot = { isConnecting: false, judge: nothing, connect: nothing }

const categories = (['payment', 'account', 'vip_family'] as const).map((topic, i) => ({
  ...{ _id: topic, topic, name: ['Coins / payment', 'Account / login', 'VIP / family'][i] ?? '' },
  icon: ['card-outline', 'no-such-icon', 'diamond-outline'][i],
  items: [
    { _id: '1', question: 'My coins haven’t arrived' },
    { _id: '2', question: `${long}?` },
  ],
}))

export function Gallery() {
  const words = useUserWords()
  const view: SupportView = { own: 'user', words, isSeen: false, onSeen: nothing, bot }
  return (
    <SupportViewContext value={view}>
      <Example name="Own lines">
        <SupportMessageRow line={line({ isSeen: true })} />
        <SupportMessageRow line={line({ content: long, status: 'sending' })} />
        <SupportMessageRow line={line({ status: 'failed' })} />
      </Example>
      <Example name="Of the team and the service">
        <SupportMessageRow line={line({ messageType: 'system', code: 'queued_offline', content: 'soon' })} />
        <SupportMessageRow line={line({ senderId: 'staff', content: long })} />
        <SupportMessageRow line={line({ senderId: 'staff', ...photo })} />
      </Example>
      <Example name="Of the assistant">
        <SupportMessageRow line={line(answer)} />
        <SupportMessageRow line={line({ ...answer, link: undefined, feedback: 'up' })} />
        <SupportMessageRow line={line({ ...answer, link: undefined, feedback: 'down' })} />
        <SupportViewContext value={{ ...view, bot: { ...bot, agent: 'there' } }}>
          <SupportMessageRow line={line({ ...answer, link: undefined, feedback: 'down' })} />
        </SupportViewContext>
      </Example>
      <Example name="Questions">
        <SupportFaqCard categories={categories} onAsk={nothing} initialTopic="payment" />
      </Example>
      <Example name="In the queue">
        <QueuePlace position={4} />
        <QueuePlace position={1} />
        <QueuePlace position={0} />
      </Example>
      <Example name="A payment that failed">
        <PaymentContextCard
          context={{
            ...{ kind: 'payment', code: 'NO_RECEIPT', platform: 'google_play', packageId: '1' },
            ...{ orderId: 'GPA.3345-1122-8877-00012', coins: 1500 },
          }}
          onClose={nothing}
        />
      </Example>
      <Example name="Afterwards">
        <EndedCard id="1" isUnread onView={nothing} />
        <RatingCard rate={async () => true} />
      </Example>
    </SupportViewContext>
  )
}
