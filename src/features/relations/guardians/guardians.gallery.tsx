/*
 * Shows the guardian components with made-up data, for looking at them side by side. Cards,
 * plaques and a seat stand directly on the page, while `Layers` has a button for each sheet and
 * dialog. One state there names the open layer, and a second one lets the rules open above another
 * dialog. Confirming or choosing something only closes the layer, as no handler here sends
 * anything.
 */
import type { GuardianConfig, GuardianRelation } from '@protocol/guardians'
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { refreshCpAssetsIfStale } from '../cpAssets'
import { ConfidantSeatPreview } from './ConfidantSeatPreview'
import { GuardianApplyDialog } from './GuardianApplyDialog'
import { GuardianGiftSentDialog } from './GuardianGiftSentDialog'
import { GuardianIntimacyCard } from './GuardianIntimacyCard'
import { GuardianMarkCloseFriendDialog } from './GuardianMarkCloseFriendDialog'
import { GuardianRevokeDialog } from './GuardianRevokeDialog'
import { GuardianRulesSheet } from './GuardianRulesSheet'
import { GuardianSettingSheet } from './GuardianSettingSheet'
import { GuardianTierCard } from './GuardianTierCard'

const faceOf = (name: string) => art(`avatar/${name}.webp`)
const can = { avatar: faceOf('can'), name: 'Can' }
/**
 * Long, with emoji at its end, to show what becomes of a name that doesn't fit.
 */
const long = 'Maximiliane Konstantinopolitanska 🌸🌸'
const tiers = [3, 6, 7, 8, 9, 10]
const valued = (value: number) => `${value} koruyucu değeri`

/** Guardians of every tier, and all that opens for them. */
export function Gallery() {
  // The empty list lets this run once after mounting, not on each render.
  useEffect(refreshCpAssetsIfStale, [])
  // The cards take `level ** 4` as their value, so the numbers grow in length from 64 at level 3
  // to 1048576 at level 10.
  return (
    <>
      <Example name="Cards from silver to supreme">
        <ScrollView horizontal contentContainerStyle={styles.row}>
          {tiers.map((level) => (
            <GuardianTierCard
              key={level}
              {...can}
              title="Koruyucu"
              level={level}
              valueText={valued(level ** 4)}
              durationText="7 gün kaldı"
            />
          ))}
        </ScrollView>
      </Example>
      <Example name="A confidant; a long name without a picture; no level" row>
        <GuardianTierCard {...can} title="Hayal partneri" level={8} valueText={valued(8000)} tag="Yakın arkadaş" />
        <GuardianTierCard title="Koruyucu" name={long} level={10} valueText={valued(123_456_789)} tag="Sırdaş" />
        <GuardianTierCard title="" name="" level={undefined} valueText="" />
      </Example>
      <Example name="Plaques" row>
        {tiers.map((level) => (
          <GuardianIntimacyCard key={level} level={level} name={level === 7 ? 'Hayal partneri' : 'Koruyucu'} />
        ))}
        <GuardianIntimacyCard level={6} name="Hayal partneri" size={64} />
      </Example>
      <Example name="Seats of confidants">
        <ConfidantSeatPreview avatar={can.avatar} title="Sırdaş koltuk efekti" />
      </Example>
      <Example name="Sheets and dialogs">
        <Layers />
      </Example>
    </>
  )
}

/**
 * Each name is a button's label, its key and the value of `open`. With `as const` they form a
 * union, so a misspelt name passed to `layer` fails the type check.
 */
const layers = ['Apply', 'Extend', 'Nothing to buy', 'Rules', 'Settings', 'Confidant', 'The end', 'Sent'] as const

/**
 * Seven levels, numbered from 1. Prices grow fourfold from 100 to 25600, and only the first gift
 * lasts 7 days, the others 30. Type 3 occurs three times, so it has several durations to choose
 * from, while 5 and 6 have one each.
 */
const cfg: GuardianConfig = {
  levels: [0, 200, 500, 1000, 2000, 5000, 8000].map((val, place) => ({ level: place + 1, val })),
  gifts: [3, 3, 5, 6, 3].map((relateType, place) => ({ relateType, price: 100 * 4 ** place, days: place ? 30 : 7 })),
}
/**
 * Its value of 3500 lies between the thresholds of levels 5 and 6, 2000 and 5000. The deadline is
 * set 36 hours ahead when the module loads, so it stays in the future without upkeep.
 */
const active: GuardianRelation = {
  status: 'active',
  relateType: 3,
  relateLevel: 5,
  guardianValue: 3500,
  deadline: new Date(Date.now() + 36 * 3_600_000).toISOString(),
}
/**
 * A fixed text: the amount in it isn't worked out from `cfg`.
 */
const END = 'Can ile ilişkin sona erecek. İlişkiyi bitirmek için 200 coins ödemeniz gerekiyor.'

function Layers() {
  // Holds one name at most, so opening a layer takes the place of the one before.
  const [open, setOpen] = useState<(typeof layers)[number]>()
  // Apart from `open`, so that asking for help in the apply dialog shows the rules without closing
  // the dialog.
  const [areRulesOpen, setRulesOpen] = useState(false)
  const close = () => setOpen(undefined)
  // What each layer needs to open and close. `busy` stays false, so the waiting state isn't among
  // the examples.
  const layer = (name: (typeof layers)[number]) => ({ visible: open === name, busy: false, onClose: close })
  // Shared by three apply dialogs. Props written after the spread win: that is how 'Extend' gets
  // the long name and 'Nothing to buy' a null config.
  const apply = {
    cfg,
    targetName: 'Ayşe',
    myName: 'Can',
    myAvatar: can.avatar,
    onHelp: () => setRulesOpen(true),
    onConfirm: close,
  }
  const actions = { onEnd: close, onMarkConfidant: close, onEndConfidant: close, onExtend: close }
  const card = { ...can, title: 'Koruyucu', level: 7, valueText: valued(9000) }
  return (
    <>
      {layers.map((name) => (
        <Button key={name} kind="quiet" label={name} onPress={() => setOpen(name)} />
      ))}
      <GuardianApplyDialog {...apply} {...layer('Apply')} relations={[]} />
      <GuardianApplyDialog {...apply} {...layer('Extend')} relations={[active]} fixedType={3} targetName={long} />
      <GuardianApplyDialog {...apply} {...layer('Nothing to buy')} relations={[]} cfg={null} />
      <GuardianSettingSheet
        {...layer('Settings')}
        {...actions}
        {...{ cfg, rel: active, partnerName: 'Can', partnerAvatar: can.avatar, isConfidant: true }}
      />
      <GuardianMarkCloseFriendDialog {...layer('Confidant')} card={card} replaceName="Zeynep" onConfirm={close} />
      <GuardianRevokeDialog
        {...layer('The end')}
        {...{ myAvatar: faceOf('ayse'), otherAvatar: can.avatar, message: END, onConfirm: close }}
      />
      <GuardianGiftSentDialog {...layer('Sent')} message="İstek zaten gönderildi" />
      <GuardianRulesSheet
        visible={open === 'Rules' || areRulesOpen}
        avatar={can.avatar}
        onClose={() => {
          // The rules may have been opened in either of two ways. The flag is cleared in both
          // cases, but `open` only when their own button had set it. Opened from 'Apply', they
          // close and leave that dialog standing.
          setRulesOpen(false)
          if (open === 'Rules') close()
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({ row: { gap: spacing.sm, padding: spacing.sm } })
