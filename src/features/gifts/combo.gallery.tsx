import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { colors, spacing, typography } from '@/ui/theme'
import { comboKey } from './combo'
import { GiftComboButton } from './GiftComboButton'
import type { GiftSendOutcome, GiftSendSnapshot } from './giftTypes'
import { useGiftCombo } from './useGiftCombo'

const rose = { _id: 'rose', coinPrice: 10, imageUrl: art('emoji/1f339.webp') }

/** The button that sends on and on, at each of its levels. Press it, or hold it. */
export function Gallery() {
  return (
    <>
      {[1, 10, 30].map((start) => (
        <Example key={start} name={`From x${start}`}>
          <Level start={start} />
        </Example>
      ))}
      <Example name="Light mode">
        <Level start={1} lite />
      </Example>
      <Example name="With 300 coins, and a server that takes its time">
        <WholeCombo />
      </Example>
    </>
  )
}

function Level({ start, lite = false }: { start: number; lite?: boolean }) {
  const [count, setCount] = useState(start)
  const raise = (by: number) => setCount((before) => before + by)
  return (
    <View style={styles.panel}>
      <View style={styles.row}>
        <Button kind="quiet" label="Five more" onPress={() => raise(5)} />
        <Button kind="quiet" label="Again" onPress={() => setCount(start)} />
      </View>
      <GiftComboButton
        count={count}
        cost={rose.coinPrice}
        countdownToken={count}
        giftImageUrl={rose.imageUrl}
        lite={lite}
        onTap={() => {
          raise(1)
          return true
        }}
      />
    </View>
  )
}

const snap: GiftSendSnapshot = { gift: rose, recipientIds: ['ayse'], quantity: 1 }

function WholeCombo() {
  const [log, setLog] = useState<readonly string[]>([])
  const [coins, setCoins] = useState(300)
  const write = (line: string) => setLog((before) => [line, ...before].slice(0, 6))

  async function send(_snap: GiftSendSnapshot, taps: number): Promise<GiftSendOutcome> {
    await new Promise((resolve) => setTimeout(resolve, 400))
    const newBalance = coins - taps * rose.coinPrice
    write(`${taps} paid, ${newBalance} coins left`)
    setCoins(newBalance)
    return { ok: true, newBalance }
  }

  const combo = useGiftCombo({
    send,
    tellShort: () => write('Not enough coins'),
    choiceKey: comboKey(rose, 1, snap.recipientIds),
    isOpen: true,
  })

  return (
    <View style={styles.panel}>
      {log.map((line, i) => (
        <Text key={i} style={styles.line}>
          {line}
        </Text>
      ))}
      {combo.view ? (
        <GiftComboButton
          count={combo.view.count}
          cost={rose.coinPrice}
          countdownToken={combo.view.countdownToken}
          giftImageUrl={rose.imageUrl}
          lite={false}
          onTap={combo.tapCombo}
        />
      ) : (
        <View style={styles.send}>
          <Button
            label="Send"
            onPress={async () => {
              const outcome = await send(snap, 1)
              if (outcome.ok) combo.startCombo(snap, outcome.newBalance)
            }}
          />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { height: 300 },
  row: { flexDirection: 'row', gap: spacing.sm },
  line: { ...typography.body, color: colors.textSecondary },
  send: { position: 'absolute', right: spacing.lg, bottom: spacing.xxl },
})
