import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { BarrageLane } from './BarrageLane'
import type { BarrageCard } from './barrage'
import { EffectLayer } from './EffectLayer'
import { FlyingCard } from './FlyingCard'

const texts: Record<string, string> = {
  Can: 'İyi ki doğdun Ayşe 🎉',
  Su: 'ok',
  Elif: 'Sixty letters are the most that somebody can send in one go!',
  'عبدالرحمن الفارسي': 'مساء الخير للجميع',
}

const cardOf = (name: string, number = 0): BarrageCard => ({
  id: `${name}${number}`,
  kind: 'text',
  name,
  avatar: /^\w+$/.test(name) ? art(`avatar/${name}.webp`) : '',
  text: texts[name] ?? '',
})

/** What people pay for to fly across the room. */
export function Gallery() {
  const [cards, setCards] = useState<readonly BarrageCard[]>([])
  const fly = (count: number) => {
    const names = Object.keys(texts)
    const next = Array.from({ length: count }, (_, i) => cardOf(names[i % names.length] ?? '', cards.length + i))
    setCards([...cards, ...next])
  }
  return (
    <>
      <Example name="At work">
        <Button kind="quiet" label="One" onPress={() => fly(1)} />
        <Button kind="quiet" label="Twenty" onPress={() => fly(20)} />
        <View style={styles.stage}>
          <EffectLayer>
            <BarrageLane cards={cards} />
          </EffectLayer>
        </View>
      </Example>
      {Object.keys(texts).map((name) => (
        <Example key={name} name={name}>
          <FlyingCard card={cardOf(name)} />
        </Example>
      ))}
    </>
  )
}

const styles = StyleSheet.create({ stage: { height: 420 } })
