import type { NewPouch } from '@protocol/pouches'
import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { ActivityIndicator, Keyboard, StyleSheet, Text, View } from 'react-native'
import { isOnline } from '@/features/visit/line/isOnline'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { visit } from '@/features/visit/visit'
import { useSpend } from '@/features/wallet/useSpend'
import { useWallet } from '@/features/wallet/wallet'
import type { Translate } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { dialog } from '@/ui/sheets/dialog'
import { failureText } from '@/ui/sheets/failureText'
import { Sheet } from '@/ui/sheets/Sheet'
import { Tabs } from '@/ui/Tabs'
import { SpokenText } from '@/ui/text/SpokenText'
import { colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { PouchChoices } from './PouchChoices'
import { choosePouch, type PouchWish, peopleLabel, pouchOf } from './pouchChoice'
import { bagPicture, coinText } from './pouchLooks'
import { loadPresets, sendPouch } from './pouchRequests'

/** Why nothing was sent. Anything else is what the service says. */
type Fault = 'short' | 'nothing' | Error | null

/** Puts up coins for the people in the room. */
export function LuckyPouchComposer({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const { yuvoCoins } = useWallet()
  const [signal] = useState(() => visit.signal)
  const roomId = useRoomVisit((state) => state.activeRoomId) ?? ''
  const [wish, setWish] = useState<PouchWish>({})
  const [text, setText] = useState('')
  const [fault, setFault] = useState<Fault>(null)
  const { data: presets = [], isPending } = useQuery({
    queryKey: ['pouchPresets'],
    queryFn: loadPresets,
    enabled: visible,
  })

  const choice = choosePouch(presets, wish)
  const { tiers, tier, preset, people } = choice
  const { run, busy } = useSpend<NewPouch>({
    what: ({ tier, amount, people }) => `${tier} pouch of ${amount} for ${people} in ${roomId}`,
    price: ({ amount }) => amount,
    short: () => {
      setFault('short')
      return undefined
    },
    send: sendPouch,
    // They may be in another room by now, and have opened this there.
    done: () => !signal.aborted && leave(),
    failed: (failure) => (signal.aborted ? dialog.fail(failure, { isNews: true }) : setFault(failure as Error)),
  })
  const choose = (next: PouchWish) => {
    setWish(next)
    setFault(null)
  }
  function leave() {
    Keyboard.dismiss()
    choose({})
    close()
  }
  function send() {
    setFault(null)
    const pouch = pouchOf(choice, roomId, text)
    if (!pouch) setFault('nothing')
    else if (isOnline()) run(pouch)
  }

  return (
    <Sheet
      visible={visible}
      onClose={leave}
      kind="bottom"
      busy={busy}
      title={t('menu.luckyPouch')}
      left={<FrescoImage source={bagPicture(tier)} resizeMode="contain" style={styles.bag} />}
      right={
        <View style={styles.balance}>
          <CoinIcon size={14} />
          <Text style={styles.coins}>{coinText(yuvoCoins)}</Text>
        </View>
      }
      minHeight={MIN_HEIGHT}
      footer={
        <View style={styles.footer}>
          <SpokenText text={fault && wordsFor(t, fault)} style={styles.error} />
          <Button
            label={t('pouch.send', { coins: coinText(preset?.amount), people: peopleLabel(people, preset) })}
            colors={gradients.gold}
            busy={busy}
            disabled={!preset}
            onPress={send}
          />
        </View>
      }
    >
      {tiers.length > 0 && (
        <View style={styles.tabs}>
          <Tabs
            items={tiers.map((key) => ({
              key,
              label: t(key === 'super' ? 'pouch.super' : 'menu.luckyPouch'),
              color: colors.gold,
            }))}
            value={tier}
            onChange={(next) => !busy && choose({ tier: next })}
          />
        </View>
      )}
      {isPending ? (
        <ActivityIndicator color={colors.gold} style={styles.waiting} />
      ) : (
        <PouchChoices choice={choice} text={text} isLocked={busy} onChoose={choose} onText={setText} />
      )}
    </Sheet>
  )
}

function wordsFor(t: Translate<'liveRoom'>, fault: NonNullable<Fault>): string {
  if (fault === 'short') return t('partySquare.insufficientTitle')
  if (fault === 'nothing') return t('pouch.choose')
  return failureText(fault, { fallback: t('pouch.failed'), withCode: false })
}

/** Of most presets: the sheet doesn't jump when they come. */
const MIN_HEIGHT = 260

const styles = StyleSheet.create({
  bag: { width: 32, height: 32 },
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.s4,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.s4,
    borderRadius: radius.full,
    backgroundColor: palette.glass.base,
  },
  coins: { ...typography.body, fontWeight: typography.weight.bold, color: colors.goldLight },
  // They bring a margin of their own.
  tabs: { marginHorizontal: -spacing.md },
  waiting: { flex: 1 },
  footer: { gap: spacing.s6 },
  error: { ...typography.bodySm, minHeight: 18, textAlign: 'center', color: palette.ruby.light },
})
