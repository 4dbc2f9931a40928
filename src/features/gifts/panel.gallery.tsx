import { ApiError } from '@protocol/apiError'
import type { GiftItem } from '@protocol/gifts'
import { type ReactNode, useState } from 'react'
import { art, Example } from '@/ui/Example'
import { giftIdOf } from './catalogue'
import { GiftGrid } from './GiftGrid'
import { GiftTabs } from './GiftTabs'
import { PanelContainer } from './PanelContainer'
import { PanelFoot } from './PanelFoot'
import { RecipientRow } from './RecipientRow'
import { SendButtons } from './SendButtons'
import type { GiftChoice } from './useGiftChoice'
import { useRecipients } from './useRecipients'

const gift = (name: string, emoji: string, coinPrice: number, more: GiftItem = {}): GiftItem => ({
  _id: name,
  name,
  imageUrl: art(`emoji/${emoji}.webp`),
  coinPrice,
  ...more,
})

const gifts = [
  gift('Rose', '1f339', 10),
  gift('Teddy', '1f9f8', 100),
  gift('Crown', '1f451', 5000, { hasSoundEffect: true }),
  gift('Dragon', '1f409', 50_000, { hasSoundEffect: true, worldNotice: true, forceGlobalAnimation: true }),
  gift('Ring', '1f48d', 2000, { cpLevelRequired: 3 }),
  gift('Kiss', '1f48b', 2000, { cpLevelRequired: 5 }),
  gift('Shield', '1f6e1', 2000, { guardLevelRequired: 6 }),
  gift('Heart', '2764', 1_250_000, { guardLevelRequired: 4, hasSoundEffect: true }),
  { _id: 'no picture' },
  gift('Unicorn', '1f984', 1000),
]
const stars = new Map([
  ['Teddy', 3],
  ['Dragon', 25],
])

const seats = ['Ayşe', 'Can Ali', 'Maximiliane von Hohenstein', 'محمد', 'Zeynep', '', 'Mert', 'Elif', 'Omar'].map(
  (name, i) => ({ id: `${i}`, name, avatar: i % 3 === 2 ? '' : art(`avatar/${name.toLowerCase() || 'x'}.webp`) }),
)
const nobody: never[] = []
const press = () => {}

const query = { data: undefined, error: null, isFetching: false, refetch: press }
const lists = {
  gifts: { ...query, data: gifts },
  'nothing to give': { ...query, data: [] },
  'a list that loads': { ...query, isFetching: true },
  'a list that failed': { ...query, error: new ApiError('network', '') },
} as unknown as Record<string, GiftChoice['list']>

/** The panel in its states, without a server behind it. */
export function Gallery() {
  return Object.entries(lists).map(([name, list], i) => (
    <Example key={name} name={name}>
      <Panel list={list} isFixed={i === 1} isSending={i === 2} />
    </Example>
  ))
}

type PanelProps = { list: GiftChoice['list']; isFixed: boolean; isSending: boolean }

function Panel({ list, isFixed, isSending }: PanelProps): ReactNode {
  const [tab, openTab] = useState('event')
  const [categoryId, openCategory] = useState<string>()
  const [chosen, choose] = useState(list.data?.[1])
  const [quantity, setQuantity] = useState(777)
  const recipients = useRecipients({
    participants: seats,
    listenerMembers: nobody,
    recipientId: isFixed ? '1' : undefined,
  })
  const categories = tab === 'event' ? ['Winter', 'Ramazan'].map((name) => ({ _id: name, name })) : []
  const tabs = ['event', 'hot', 'customized', 'privilege', 'flag', 'lucky']
  const choice = { tabs, tab, isLoading: false, categories, categoryId, openTab, openCategory }
  return (
    <PanelContainer>
      <RecipientRow recipients={recipients} lightMode={false} />
      <GiftTabs choice={choice} onOpenBag={press} />
      <GiftGrid
        choice={{ list, gift: chosen, choose }}
        isOutOfReach={(item) => giftIdOf(item) === 'Kiss'}
        stars={stars}
        lightMode={false}
      />
      <PanelFoot coinBalance={1_000_000} onRecharge={press}>
        <SendButtons
          quantity={quantity}
          onQuantity={setQuantity}
          label="Gönder (12)"
          cost={2_331_000}
          isPale={!chosen}
          isSending={isSending}
          onSend={press}
        />
      </PanelFoot>
    </PanelContainer>
  )
}
