import { useState } from 'react'
import { Example } from './Example'
import { type TabItem, Tabs } from './Tabs'

const tabs: TabItem<string>[] = [
  { key: 'all', label: 'All' },
  { key: 'new', label: 'New', icon: 'flame', count: 7 },
  { key: 'gifts', label: 'Gifts', icon: 'gift', count: 120 },
]

const even: TabItem<string>[] = ['Live', 'Coming soon', 'Subscriptions', 'My parties'].map((label) => ({
  key: label,
  label,
}))

const chips: TabItem<string>[] = ['🇹🇷 Turkey', '🇩🇪 Germany', '🇮🇶 Iraq', '🇸🇾 Syria', '🇦🇿 Azerbaijan', '🇳🇪 Niger'].map(
  (text) => {
    const [emoji, label = ''] = text.split(' ')
    return { key: label, label, emoji }
  },
)

export function Gallery() {
  const [tab, setTab] = useState('new')
  const [place, setPlace] = useState('Subscriptions')
  const [chip, setChip] = useState('Niger')
  return (
    <>
      <Example name="Tabs">
        <Tabs items={tabs} value={tab} onChange={setTab} />
      </Example>
      <Example name="Tabs isEven: labels shrink">
        <Tabs isEven items={even} value={place} onChange={setPlace} />
      </Example>
      <Example name='Tabs look="chips": the chosen one comes into view, a mouse can drag the row'>
        <Tabs look="chips" items={chips} value={chip} onChange={setChip} />
      </Example>
    </>
  )
}
