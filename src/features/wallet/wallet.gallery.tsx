import type { MallItemType, StoreItem } from '@protocol/mall'
import type { GameHistoryRow } from '@protocol/wallet'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { call } from '@/core/calls/call'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { BeanAmount } from './BeanAmount'
import { CoinAmount } from './CoinAmount'
import { GameCard } from './GameCard'
import { TransactionHistoryModal } from './TransactionHistoryModal'
import { useCurrency } from './useCurrency'
import { useSpend } from './useSpend'
import { useWallet } from './wallet'

export function Gallery() {
  return (
    <>
      <Balance />
      <Shop />
      <Currency />
      <Example name="History">
        <History />
      </Example>
      <Example name="Games">
        {games.map((game) => (
          <GameCard key={game.id} game={game} />
        ))}
      </Example>
    </>
  )
}

function Balance() {
  const { yuvoCoins, diamonds } = useWallet()
  return (
    <Example name="Balance">
      <Text style={styles.text}>
        <CoinAmount value={yuvoCoins} /> · 💎 {diamonds}
      </Text>
    </Example>
  )
}

/** The same thing on two buttons is bought once; another one may be bought meanwhile. */
function Shop() {
  const pack = useDearest('room_image')
  const car = useDearest('car')
  if (!pack.data) return <StateView query={pack} />
  if (!car.data) return <StateView query={car} />
  return (
    <Example name="Spending">
      <BuyButton item={pack.data} place="on its card" />
      <BuyButton item={pack.data} place="in the preview" />
      <BuyButton item={car.data} place="on its card" />
    </Example>
  )
}

const useDearest = (type: MallItemType) =>
  useQuery({ queryKey: ['gallery', 'wallet', type], queryFn: () => dearest(type) })

async function dearest(type: MallItemType): Promise<StoreItem | undefined> {
  const { items = [] } = await call('GET /mall/store', { type }, undefined, { bare: true })
  return items.sort((a, b) => (b.coinPrice ?? 0) - (a.coinPrice ?? 0))[0]
}

function BuyButton({ item: { _id, name, coinPrice }, place }: { item: StoreItem; place: string }) {
  const { run, busy } = useSpend({
    what: _id,
    price: coinPrice,
    short: ({ required, available }) => ({
      title: 'Not enough coins',
      message: `It costs ${required}, and you have ${available}.`,
      yes: 'Add Coins',
    }),
    send: () => call('POST /mall/store/buy', {}, { storeItemId: _id }, { bare: true }),
    done: () => dialog.tell({ title: 'Bought', message: name, tone: 'success' }),
  })
  return <Button label={`${name} for ${coinPrice}, ${place}`} busy={busy} onPress={() => run()} />
}

function Currency() {
  const { currency, setCurrency, currencies, formatBeans, formatBeansSell, formatMoney } = useCurrency()
  return (
    <Example name="Currency">
      <Tabs
        look="chips"
        value={currency}
        onChange={setCurrency}
        items={currencies.map(({ code, name }) => ({ key: code, label: name ?? code }))}
      />
      {[12.345, 10, 0.05, 123_456.789].map((usd) => (
        <View key={usd}>
          <Text style={styles.text}>
            {usd}: {formatBeans(usd)} · {formatMoney(usd)} · <BeanAmount value={usd} />
          </Text>
          <Text style={styles.note}>as a price of coins: {formatBeansSell(usd)}</Text>
        </View>
      ))}
    </Example>
  )
}

function History() {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Button kind="quiet" icon="receipt-outline" label="Transaction History" onPress={() => setOpen(true)} />
      <TransactionHistoryModal visible={isOpen} onClose={() => setOpen(false)} />
    </>
  )
}

const at = '2026-03-05T14:30:09'
const apple = { tr: 'Elma', en: 'Apple' }
const melon = { tr: 'Karpuz', en: 'Watermelon' }

/** Each shows something that the others don't. */
const games: GameHistoryRow[] = [
  {
    ...{ id: 'round', kind: 'round', gameName: { tr: 'Şans çarkı', en: 'Lucky wheel' }, at, roundNo: 1204 },
    ...{ bet: 300, win: 1000, presses: 3, result: { name: apple, odds: 5 } },
    picks: [
      { name: apple, amount: 200 },
      { name: melon, amount: 100 },
    ],
  },
  {
    ...{
      id: 'lost round',
      kind: 'round',
      gameName: 'A game with a name that needs more than a line',
      at,
      roundNo: 1205,
    },
    ...{ bet: 12_500, win: 0, picks: [{ name: melon, amount: 12_500, win: 0 }] },
  },
  { id: 'spin', kind: 'spin', gameName: 'Fruit machine', at, bet: 100, win: 250, info: [{ k: 'mult', v: 2.5 }] },
  { id: 'free spin', kind: 'spin', gameName: 'Fruit machine', at, bet: 0, win: 0, free: true },
  {
    ...{ id: 'session', kind: 'session', gameName: 'Fishing', at, bet: 250, win: 410 },
    info: [
      { k: 'shots', v: 50 },
      { k: 'kills', v: 12 },
    ],
  },
  {
    ...{ id: 'crash', kind: 'crash', gameName: 'Rocket', at, roundNo: 88, bet: 500, win: 1256 },
    info: [
      { k: 'cashout', v: 2.512 },
      { k: 'crash', v: 3.1 },
    ],
  },
  {
    ...{ id: 'crashed', kind: 'crash', gameName: 'Rocket', at, roundNo: 89, bet: 500, win: 0 },
    info: [{ k: 'crash', v: 2 }],
  },
  { id: 'table', kind: 'table', gameName: 'Ludo', at, bet: 1000, win: 1000, info: [{ k: 'players', v: 4 }] },
  { id: 'unknown', kind: 'quiz', gameName: 'Quiz', at, bet: 5, win: 20 },
  { id: 'bare' },
]

const styles = StyleSheet.create({
  text: { ...typography.body, color: colors.text },
  note: { ...typography.sm, marginBottom: spacing.sm, color: colors.textSecondary },
})
