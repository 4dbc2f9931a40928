/*
 * Shows the tray in two ways. The upper examples draw single rows from hand-made states, one for
 * each range of coins, without any timing. The last one runs a real GiftTray in an effect layer,
 * where buttons push gifts through its handle, so that combos, waiting and leaving can be watched.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { EffectLayer, useEffectSpace } from '../EffectLayer'
import { GiftTray, type GiftTrayHandle } from './GiftTray'
import type { TrayMessage } from './giftShow'
import { TrayRow } from './TrayRow'
import type { TrayRowState } from './trayRows'

const picture = (code: string) => art(`emoji/${code}.webp`)

/**
 * Letters outside a to z are dropped from the avatar's file name: 'Su Deniz' becomes 'SuDeniz',
 * and a name in Arabic script leaves nothing and falls back to 'Omar'.
 */
const given = (senderName: string, more: Partial<TrayMessage> = {}): TrayMessage => ({
  id: senderName,
  senderId: `gallery-${senderName}`,
  senderName,
  senderAvatar: art(`avatar/${senderName.replace(/[^a-z]/gi, '') || 'Omar'}.webp`),
  giftId: 'rose',
  giftImageUrl: picture('1f339'),
  count: 1,
  recipientCount: 1,
  recipientName: 'Ayşe',
  coin: 10,
  isMine: false,
  targets: [],
  ...more,
})

/**
 * The combo's totals are set apart from the message, whose own coin stays at 10 unless replaced.
 */
const row = (comboCount: number, comboCoin: number, msg: TrayMessage): TrayRowState => ({
  comboKey: '',
  msg,
  comboCount,
  comboCoin,
  firstShownAt: 0,
  mountKey: 1,
  popSeq: 1,
  arriveSeq: 0,
  hiding: false,
})

const unicorn = { giftImageUrl: picture('1f984') }
/**
 * The samples at 1000 and 50,000 coins sit exactly on their limit, the place where a wrong
 * comparison would show. The last row has no pictures and counts nothing.
 */
const rows: [name: string, row: TrayRowState][] = [
  ['Below 1,000 coins', row(7, 70, given('Can', { count: 7 }))],
  ['From 1,000', row(77, 1000, given('Zeynep', { count: 77, recipientName: 'Bartholomäus-Maximilian' }))],
  ['From 5,000', row(777, 7770, given('Bartholomäus-Maximilian von und zu', { count: 777 }))],
  ['From 15,000', row(17, 17_000, given('Elif', { ...unicorn, recipientCount: 3 }))],
  ['From 30,000', row(33, 33_000, given('عبدالرحمن الفارسي', { ...unicorn, recipientName: 'سلمى' }))],
  ['From 50,000', row(1234, 50_000, given('Mert', { ...unicorn, count: 17 }))],
  ['From 100,000', row(12_345, 123_450, given('Su Deniz', { ...unicorn, count: 777 }))],
  ['No picture of either', row(0, 0, given('Nobody', { senderAvatar: '', giftImageUrl: '', count: 0 }))],
]

/** The list of running gifts: how its rows look, and how they come, grow and leave. */
export function Gallery() {
  return (
    <>
      {rows.map(([name, st]) => (
        <Example key={name} name={name}>
          <View style={styles.row}>
            <TrayRow st={st} top={0} />
          </View>
        </Example>
      ))}
      <Example name="At work">
        <View style={styles.stage}>
          <EffectLayer>
            <LiveTray />
          </EffectLayer>
        </View>
      </Example>
    </>
  )
}

/**
 * Functions, so that each press gives a new message. Pressing the same button again continues its
 * combo, while the two gifts of Can differ in giftId and count apart.
 */
const gifts: [name: string, gift: () => TrayMessage][] = [
  ['My rose', () => given('Can', { isMine: true })],
  ['My unicorn', () => given('Can', { isMine: true, giftId: 'unicorn', coin: 1000, ...unicorn })],
  ["Zeynep's rose", () => given('Zeynep')],
  ["Mert's 7 roses", () => given('Mert', { count: 7, coin: 70 })],
  ["Elif's 777 unicorns", () => given('Elif', { giftId: 'unicorn', count: 777, coin: 777_000, ...unicorn })],
]

/**
 * A component of its own, so that useEffectSpace is called inside the EffectLayer that Gallery
 * puts around it.
 */
function LiveTray() {
  const tray = useRef<GiftTrayHandle>(null)
  // Its y is subtracted from the tray's top below: with a y of -200, top becomes 260.
  const layer = useEffectSpace().toLayer({ x: 0, y: 0 })
  return (
    <>
      <View style={styles.buttons}>
        {gifts.map(([name, gift]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => tray.current?.push(gift())} />
        ))}
        <Button kind="quiet" label="Clear" onPress={() => tray.current?.clear()} />
      </View>
      <GiftTray ref={tray} top={60 - layer.y} onFlight={() => {}} />
    </>
  )
}

/**
 * The padding above the buttons leaves room for the tray, which is drawn over the same stage.
 */
const styles = StyleSheet.create({
  row: { height: 60 },
  stage: { height: 440 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingTop: 200 },
})
