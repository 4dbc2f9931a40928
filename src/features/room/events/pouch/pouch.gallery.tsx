import type { LuckyPouch } from '@protocol/pouches'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { serverNow } from '@/core/serverClock'
import { useRoom } from '@/features/visit/useRoom'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { colors } from '@/ui/theme'
import { Again } from '../../effects/Again'
import { FlyingCard } from '../../effects/FlyingCard'
import { BroadcastBanner } from './LuckyPouchBroadcast'
import { LuckyPouchLayer } from './LuckyPouchLayer'
import type { PouchCard } from './pouchState'
import { readBroadcast } from './readBroadcast'

const pouch = (change: Partial<LuckyPouch> = {}): LuckyPouch => ({
  id: 'gallery',
  status: 'active',
  activeAt: serverNow() + 65_000,
  senderName: 'Ayse',
  ...change,
})

const cards: [name: string, card: () => PouchCard][] = [
  ['It gathers', () => ({ pouch: pouch({ status: 'gathering' }), step: 'ready' })],
  ['Open', () => ({ pouch: pouch(), step: 'ready' })],
  ['Super, from nobody', () => ({ pouch: pouch({ tier: 'super', senderName: '' }), step: 'ready' })],
  ['It is being opened', () => ({ pouch: pouch({ senderName: 'Bartholomäus-Maximilian' }), step: 'opening' })],
  ['Won', () => ({ pouch: pouch(), step: 'won', amount: 1250 })],
  ['Another account collects', () => ({ pouch: pouch(), step: 'stamped', mainName: 'Can' })],
  ['Too late', () => ({ pouch: pouch(), step: 'late' })],
]

const banners = [
  { senderName: 'Ayse', senderAvatar: art('avatar/Ayse.webp'), amount: 1000 },
  {
    senderName: 'Bartholomäus-Maximilian',
    amount: 3_333_333,
    tier: 'super',
    bannerText: 'İyi ki doğdun canım Can! 🎉',
  },
] as const

const flying = { id: '', kind: 'pouch', name: 'Can', avatar: art('avatar/Can.webp'), amount: 250 } as const

/** Pouches from the corner of the room to what is in them, and what others see of it. */
export function Gallery() {
  const [count, setCount] = useState(1)
  const show = (card: PouchCard | null) => useRoom.setState({ pouchCard: card })

  useEffect(() => {
    const all = Array.from({ length: count }, (_, i) => pouch({ id: `${i}`, status: 'gathering' }))
    useRoom.setState({ pouches: all })
    return useRoom.empty
  }, [count])

  return (
    <>
      <View style={styles.room}>
        <LuckyPouchLayer />
      </View>
      <Example name="In the corner" row>
        {[1, 3, 12].map((number) => (
          <Button key={number} kind="quiet" label={`${number}`} onPress={() => setCount(number)} />
        ))}
      </Example>
      <Example name="Card">
        {cards.map(([name, card]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => show(card())} />
        ))}
      </Example>
      {banners.map((news) => {
        const notice = readBroadcast({ ...news, roomId: 'gallery' })
        return (
          notice && (
            <Example key={news.senderName} name={`In all rooms: ${news.amount}`}>
              <Again>{(onDone) => <BroadcastBanner notice={notice} onDone={onDone} />}</Again>
            </Example>
          )
        )
      })}
      <Example name="What people got">
        <FlyingCard card={{ ...flying, tier: 'normal' }} />
        <FlyingCard card={{ ...flying, tier: 'super', amount: 123_456 }} />
      </Example>
    </>
  )
}

const styles = StyleSheet.create({ room: { height: 620, backgroundColor: colors.surfaceHigh } })
