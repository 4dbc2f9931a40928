import { inTurn } from '@/core/inTurn'
import { whileSignedIn } from '@/core/whileSignedIn'
import { subscribeParty, unsubscribeParty } from './partiesApi'
import { keepSubscription, type Subscribable } from './subscriptions'

/** Shows nothing before the server has answered. What is pressed in two places is sent one after the other. */
export const setSubscribed = (party: Subscribable, isWanted: boolean): Promise<void> =>
  inTurn(`subscription ${party.id}`, async () => {
    const send = isWanted ? subscribeParty : unsubscribeParty
    keepSubscription(party, await whileSignedIn(() => send(party.id)))
  })
