import type { DiceType } from '@protocol/ludo'
import { type ComponentProps, useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { DiceBox } from './DiceBox'
import { PayDicePopup } from './PayDicePopup'

type Dice = Pick<ComponentProps<typeof DiceBox>, 'value' | 'rolling' | 'sixTick' | 'skipTick'>

const blank: Dice = { value: 0, rolling: false, sixTick: 0, skipTick: 0 }

/** A die to tap. Every third roll is a six, and every sixth the third of them. */
export function DiceExamples() {
  const [dice, setDice] = useState(blank)
  const [rolls, setRolls] = useState(0)
  const [type, setType] = useState<DiceType>(0)

  function roll() {
    setRolls(rolls + 1)
    setDice({ ...dice, rolling: true })
    setTimeout(() => setDice(rolled(dice, rolls + 1)), 800)
  }

  return (
    <>
      <Example name="Dice: to tap, on the left and on the right; somebody else's" row>
        <View style={{ width: '100%', height: 24 }} />
        <DiceBox name="Can" scale={1} {...dice} enabled payType={type} onPress={roll} tailLeft />
        <DiceBox name="Can" scale={1} {...dice} enabled payType={0} onPress={roll} tailLeft={false} />
        <DiceBox name="Can" scale={0.86} {...dice} enabled={false} payType={type} tailLeft={false} />
        <Button kind="quiet" label="Spin" onPress={() => setDice({ ...dice, rolling: !dice.rolling })} />
      </Example>
      <Example name="Paid dice" row>
        <PayDicePopup scale={1} price={12_500} selected={type} onSelect={(one) => setType(one === type ? 0 : one)} />
        <PayDicePopup scale={0.8} price={0} selected={2} onSelect={setType} />
      </Example>
    </>
  )
}

function rolled(dice: Dice, round: number): Dice {
  if (round % 6 === 0) return { ...dice, value: 6, rolling: false, skipTick: dice.skipTick + 1 }
  if (round % 3 === 0) return { ...dice, value: 6, rolling: false, sixTick: dice.sixTick + 1 }
  return { ...dice, value: (round % 5) + 1, rolling: false }
}
