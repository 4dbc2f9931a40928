/*
 * Renders the header, topic bar, payment box and user card of the console with fixed sample data.
 * The first three appear twice, once with plenty of data and once with little, so that the
 * fallback looks can be seen too.
 */
import type { SupportSession } from '@protocol/support'
import { art, Example } from '@/ui/Example'
import { ConsoleHeader } from './ConsoleHeader'
import { PaymentBox } from './PaymentBox'
import { TopicBar } from './TopicBar'
import { UserCard } from './UserCard'

/**
 * Passing it makes a part look usable: with it the topic bar shows its pencil, and the second bar
 * below goes without.
 */
const nothing = () => {}
const at = '2026-03-05T18:04:00'
/**
 * One sample serves the header, the topic bar and the ending rows of the card, where a rating of 4
 * gives ★★★★ followed by the comment.
 */
const session: SupportSession = {
  ...{ _id: '1', stage: 'queue', queuePosition: 12, queuedOffHours: true, topic: 'moderation' },
  ...{ closeNote: 'Aynı kişi geçen hafta da yazdı.', rating: 4, ratingComment: 'Hızlı ve nazik!' },
  user: { username: 'Muhammed Abdurrahman', profilePicture: art('avatar/can.webp'), playerId: '2000201' },
}
const assignedTo = { _id: '2', username: 'Gülfem Nur' }
/**
 * Spread into the payment context, while its orderId also goes into the purchase, so both examples
 * speak of one order.
 */
const order = { orderId: 'GPA.3345-1122-8877-00012', package: { name: '1000 coin', coins: 1100 } }
const purchase = { createdAt: at, coins: 1100, status: 'credited', orderId: order.orderId }

/**
 * The empty payment context takes each fallback open to others than admins: 'hata kodu yok',
 * 'Mağaza ?' and a dash for the date.
 */
export function Gallery() {
  return (
    <>
      <Example name="Who asks">
        <ConsoleHeader session={session} isCardOpen onCard={nothing} onSheet={nothing} />
        <TopicBar session={session} onPress={nothing} />
        <ConsoleHeader session={{ _id: '1', stage: 'human', assignedTo }} isCardOpen={false} onCard={nothing} />
        <TopicBar session={{ _id: '1', stage: 'human' }} />
      </Example>
      <Example name="A payment that failed, for admins and for others">
        <PaymentBox isAdmin context={{ code: 'DAILY_LIMIT_REACHED', platform: 'apple_iap', at, ...order }} />
        <PaymentBox isAdmin={false} context={{}} />
      </Example>
      <Example name="What the service knows of them">
        <UserCard
          session={session}
          user={{
            ...{ vipLevel: 5, isBanned: true, banReason: 'Odada tehdit ve hakaret', agencyRole: 'broadcaster' },
            ...{ language: 'tr', createdAt: at, previousSessions: 3, purchases: [purchase] },
            wallet: { yuvoCoins: 125_000, diamonds: 80, usdWithdrawable: 12.5 },
          }}
        />
      </Example>
    </>
  )
}
