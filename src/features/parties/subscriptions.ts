import type { Party } from '@protocol/parties'
import { create } from 'zustand'
import { onSessionEnd } from '@/core/buses'
import { isRecord, numberOf } from '@/core/records'
import { whileSignedIn } from '@/core/whileSignedIn'

type Subscription = { subscribed: boolean; count: number }

/** What tells of a subscription: a party, or a line about one. */
export type Subscribable = Pick<Party, 'id' | 'subscribed' | 'subscriberCount'>

/** Hosts hear of their party anyway, and nobody subscribes to one that is over. */
export const takesSubscriber = ({ isMine, status }: Pick<Partial<Party>, 'isMine' | 'status'>): boolean =>
  !isMine && (status === 'upcoming' || status === 'live')

/** `turn`: how new the answer is that it comes from. */
type Known = Subscription & { turn: number }

/** By party. One place for cards, pages and rooms, so that all of them change together. */
export const useSubscriptions = create<Readonly<Record<string, Known>>>(() => ({}))
onSessionEnd(() => useSubscriptions.setState({}, true))

/** Numbers requests for parties, and answers to subscriptions, in the order in which they happen. */
let turn = 0
const nextTurn = () => ++turn

/**
 * Asks for parties, and keeps what the answer says of the viewer's subscriptions. An answer that was asked for
 * before a newer one, or before a subscription was confirmed, knows less than we do: it changes nothing.
 */
export async function syncParties<Answer>(
  ask: () => Promise<Answer>,
  partiesOf: (answer: Answer) => unknown,
): Promise<Answer> {
  const asked = nextTurn()
  const answer = await whileSignedIn(ask)
  const parties = partiesOf(answer)
  useSubscriptions.setState((known) => {
    const news = (Array.isArray(parties) ? parties : []).filter(
      (party): party is Subscribable => isRecord(party) && Boolean(party.id) && !(turnOf(known, party.id) > asked),
    )
    return Object.fromEntries(news.map((party) => [party.id, { ...subscriptionIn(party), turn: asked }]))
  })
  return answer
}

const turnOf = (known: Readonly<Record<string, Known>>, id: unknown): number => known[String(id)]?.turn ?? 0

const subscriptionIn = ({ subscribed, subscriberCount }: Subscribable): Subscription => ({
  subscribed: subscribed === true,
  count: Math.max(0, numberOf(subscriberCount)),
})

/** The server has said whether the viewer is subscribed now. */
export function keepSubscription(party: Subscribable, subscribed: boolean): void {
  useSubscriptions.setState((known) => {
    const before = known[party.id] ?? subscriptionIn(party)
    const change = Number(subscribed) - Number(before.subscribed)
    return { [party.id]: { subscribed, count: Math.max(0, before.count + change), turn: nextTurn() } }
  })
}

/** Whether the viewer is subscribed to it, and how many are; by the party's own record until more is known. */
export function usePartySubscription(party: Subscribable): Subscription {
  return useSubscriptions((known) => known[party.id]) ?? subscriptionIn(party)
}
