import type { PouchGrabCard } from '@protocol/pouches'
import { textIn } from '@/core/records'
import { maskHero } from '@/features/visit/people/maskHeroes'
import type { HiddenPerson } from '@/features/visit/roomTypes'
import type { BarrageCard } from '../../effects/barrage'

let count = 0

/** What somebody got, as a card that flies. Two of the same name may get the same. */
export function toGrabCard(news: PouchGrabCard): BarrageCard {
  count += 1
  return {
    id: `grab ${count}`,
    kind: 'pouch',
    name: textIn(news, 'grabberName') ?? '',
    avatar: textIn(news, 'grabberAvatar') ?? '',
    amount: Number(news.amount) || 0,
    tier: news.tier === 'super' ? 'super' : 'normal',
  }
}

/** The same card when there is nothing to hide. */
export function maskGrab(card: BarrageCard, hidden: readonly HiddenPerson[]): BarrageCard {
  const { name = '', avatar } = maskHero({ name: card.name, avatar: card.avatar }, hidden)
  return name === card.name ? card : { ...card, name, avatar: avatar ?? '' }
}
