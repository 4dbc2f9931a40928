import { StyleSheet, View } from 'react-native'
import { useStore } from 'zustand'
import { useFocusBackHandler } from '@/core/pages/useFocusBackHandler'
import { useText } from '@/i18n/useText'
import { SpokenText } from '@/ui/text/SpokenText'
import { useLudo } from '../controller/useLudo'
import { DiceBox } from '../table/DiceBox'
import { PayDiceButton } from '../table/PayDiceButton'
import { PayDicePopup } from '../table/PayDicePopup'
import { chosenDie, type LudoTable } from './createTable'
import type { TableGeometry } from './tableGeometry'
import { myTurn, paidDiceLeft, paidDicePrice } from './tableRules'
import type { Reply } from './useRefusals'

type TableProps = { table: LudoTable }
type DiceProps = TableProps & {
  name: string
  scale: number
  tailLeft: boolean
  tell: (asked: Promise<Reply | null>) => void
}

/** The die in the user's own seat. */
export function MyDice({ table, tell, ...box }: DiceProps) {
  const { value, rolling, sixTick, skipTick } = useLudo(table.controller, ({ dice }) => dice)
  const payType = useChosenDie(table)
  const isMyRoll = useRollTurn(table) !== null
  const t = useText('screens')
  return (
    <>
      <DiceBox
        {...box}
        {...{ value, rolling, sixTick, skipTick, payType }}
        enabled={isMyRoll}
        onPress={() => tell(table.roll())}
      />
      {/* Others see the arrow. */}
      <SpokenText text={isMyRoll && !rolling ? t('ludo106.roll') : ''} style={styles.unseen} />
    </>
  )
}

/** Only while there are paid dice for the user. */
export function MyPayButton({ table, scale }: TableProps & { scale: number }) {
  const next = useNextPaidDie(table)
  const isMyRoll = useRollTurn(table) !== null
  return next && <PayDiceButton scale={scale} left={next.left} isUsable={isMyRoll} onPress={table.togglePay} />
}

/** The paid dice to choose from, above the user's seat. */
export function PaidDice({ table, geometry }: TableProps & { geometry: TableGeometry }) {
  const next = useNextPaidDie(table)
  const turn = useRollTurn(table)
  const isOpen = useStore(table.view, ({ payTurn }) => payTurn !== null && payTurn === turn)
  return isOpen && next && <OpenPaidDice table={table} geometry={geometry} price={next.price} />
}

function OpenPaidDice({ table, geometry, price }: TableProps & { geometry: TableGeometry; price: number }) {
  const selected = useChosenDie(table)
  const { board, paidDiceBottom, scale } = geometry
  useFocusBackHandler(() => {
    table.togglePay()
    return true
  })
  return (
    <View style={[styles.popup, { left: board.left, bottom: paidDiceBottom }]}>
      <PayDicePopup scale={scale} price={price} selected={selected} onSelect={table.choosePaid} />
    </View>
  )
}

/** The user's turn to roll, unless they have. */
function useRollTurn({ controller, view }: LudoTable) {
  const turn = useLudo(controller, myTurn)
  const isAsked = useStore(view, ({ asked }) => asked !== null)
  return turn?.phase === 'roll' && !isAsked ? turn : null
}

function useChosenDie({ controller, view }: LudoTable) {
  const state = useStore(view)
  return useLudo(controller, (game) => chosenDie(state, game))
}

function useNextPaidDie({ controller, view }: LudoTable) {
  const config = useStore(view, (state) => state.config)
  const left = useLudo(controller, paidDiceLeft)
  const price = paidDicePrice(config, left)
  return price === null ? null : { left, price }
}

const styles = StyleSheet.create({
  popup: { position: 'absolute' },
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0 },
})
