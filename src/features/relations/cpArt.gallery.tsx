/*
 * Shows the relation components side by side with fixed people and numbers, including awkward
 * cases such as a long name or a missing picture. Gallery lays out the examples, Dialogs opens one
 * dialog at a time, and Slots puts server art over avatars. That art depends on the catalogue in
 * cpAssets, so a slot without an address leaves just the avatar.
 */
import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { BASE_URL } from '@/core/config'
import { Avatar } from '@/features/people/Avatar'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { spacing } from '@/ui/theme'
import { CoupleHero } from './CoupleHero'
import { CpClearDialog } from './CpClearDialog'
import { CpFriendlyPointDialog } from './CpFriendlyPointDialog'
import { CpInviteItem } from './CpInviteItem'
import { CpLevelGuide } from './CpLevelGuide'
import { CpLevelUpDialog } from './CpLevelUpDialog'
import { CpOperateSheet } from './CpOperateSheet'
import { CpRelationCard } from './CpRelationCard'
import { CpSlotImage } from './CpSlotImage'
import { refreshCpAssetsIfStale } from './cpAssets'

/**
 * These names are looked up in the catalogue as they are, for example cp_heart_lover, so they have
 * to match its keys exactly.
 */
const hearts = ['default', 'bestie', 'bfgf', 'couple', 'lover', 'confidant'].map((type) => `cp_heart_${type}`)
const frames = ['gold', 'platinum', 'diamond', 'glory', 'supreme'].map((tier) => `confidant_seat_${tier}`)

const faceOf = (name: string) => `${BASE_URL}/art/avatar/${name}.webp`
const ayse = { _id: 'ayse', username: 'Ayşe', profilePicture: faceOf('ayse') }
const can = { _id: 'can', username: 'Can', profilePicture: faceOf('can') }
/**
 * The long name and the lack of a picture are the point: they show how each component copes with
 * both.
 */
const long = { _id: 'long', username: 'Maximiliane Konstantinopolitanska 🌸🌸' }
const nothing = () => {}

/** Couples everywhere, and what they and confidants wear on their seats. */
export function Gallery() {
  // Can be passed as the effect itself because it returns nothing that React would take for a
  // cleanup. It runs on mount, and loads only if the last request is at least ten minutes old.
  useEffect(refreshCpAssetsIfStale, [])
  // One hero gets its level as text and the other as a number. hasHeart in cpArt converts before
  // comparing: "4" passes its limit of 4, and 3 doesn't.
  return (
    <>
      <Example name="On a cover: with a heart from level 4 on" row>
        <CoupleHero owner={ayse} partner={can} level="4" onPressPartner={nothing} />
        <CoupleHero owner={ayse} partner={long} level={3} />
      </Example>
      <Example name="Relations">
        <ScrollView horizontal contentContainerStyle={styles.cards}>
          <CpRelationCard
            title="En İyi Arkadaş LV4"
            avatar={can.profilePicture}
            name="Can"
            togetherDays={12}
            onMore={nothing}
          />
          <CpRelationCard title="Sırdaş LV6" name={long.username} togetherDays={1204} onPress={nothing} />
          <CpRelationCard title="CP LV3" togetherDays={null} />
        </ScrollView>
      </Example>
      <Example name="Questions">
        <CpInviteItem
          avatar={can.profilePicture}
          name="Can"
          sub="LV3 · 1500"
          busy={false}
          actions={[
            { label: 'Decline', tone: 'ghost', onPress: nothing },
            { label: 'Accept', onPress: nothing },
          ]}
        />
        <CpInviteItem
          name={long.username}
          busy={false}
          actions={[{ label: 'Withdraw', tone: 'muted', onPress: nothing }]}
        />
        <CpInviteItem name="Can" busy actions={[]} />
      </Example>
      <Example name="Dialogs">
        <Dialogs />
      </Example>
      <Example name="Hearts: default, bestie, bfgf, couple, lover, confidant">
        <Slots names={hearts} />
      </Example>
      <Example name="Confidants from level 6 to 10">
        <Slots names={frames} />
      </Example>
    </>
  )
}

/**
 * The order matters, as Dialogs takes its entries apart by position: a name put in the middle
 * would shift every dialog after it. `as const` also makes these names the only values that the
 * open state accepts.
 */
const dialogs = ['Points', 'Points, as close as can be', 'Guide', 'A new level', 'What to do', 'The end'] as const

const faces = { myAvatar: ayse.profilePicture, partnerAvatar: can.profilePicture }
/**
 * Levels count from 1, so place 2 gives { level: 3, min: 1500 }. The first points dialog fits this
 * table: 1490 points are level 2, ten short of the next.
 */
const thresholds = [0, 500, 1500, 5000, 50_000, 500_000].map((min, place) => ({ level: place + 1, min }))
const END = 'Yakın Arkadaşınızı kaldırdıktan sonra bağınız sona erer; yakınlık puanınız korunur.'

function Dialogs() {
  // Holds one name and not a flag for each dialog, so opening one closes the other. Undefined
  // means that none is open.
  const [open, setOpen] = useState<(typeof dialogs)[number]>()
  const close = () => setOpen(undefined)
  // Turns each name into the two props that the dialogs share. After a press on "Guide" only the
  // third entry has visible set to true.
  const [points, highest, guide, level, operate, end] = dialogs.map((name) => ({
    visible: open === name,
    onClose: close,
  }))
  // All six entries exist when this runs, so the checks pass and the dialogs stay mounted while
  // only `visible` changes. The second points dialog gets null as its next threshold because level
  // 6 is the last in the table.
  return (
    <>
      {dialogs.map((name) => (
        <Button key={name} kind="quiet" label={name} onPress={() => setOpen(name)} />
      ))}
      {points && (
        <CpFriendlyPointDialog
          {...points}
          {...faces}
          {...{ thresholds, partnerName: 'Can', points: 1490, level: 2, nextThreshold: 1500 }}
        />
      )}
      {highest && (
        <CpFriendlyPointDialog
          {...highest}
          {...{ thresholds, partnerName: long.username, points: 123_456_789, level: 6, nextThreshold: null }}
        />
      )}
      {guide && <CpLevelGuide {...guide} inviteLevel={3} />}
      {level && <CpLevelUpDialog {...level} {...faces} level={3} points={1500} onSetup={close} />}
      {operate && <CpOperateSheet {...operate} onUpgrade={close} onUnbind={close} />}
      {end && (
        <CpClearDialog {...faces} visible={end.visible} message={END} busy={false} onCancel={close} onConfirm={close} />
      )}
    </>
  )
}

/**
 * Without a resizeMode or children, CpSlotImage hands the art to EffectMedia and shows it whole.
 * The slot serves as the key, so names must not repeat within a list.
 */
const Slots = ({ names }: { names: string[] }) => (
  <View style={styles.row}>
    {names.map((slot, i) => (
      <View key={slot} style={styles.seat}>
        <Avatar uri={`${BASE_URL}/art/avatar/Pair${i}.webp`} size={64} />
        <CpSlotImage slot={slot} style={styles.art} />
      </View>
    ))}
  </View>
)

/**
 * `art` is larger than its seat and taken out of the layout, so the seat's centring makes it stick
 * out evenly: (106 - 64) / 2 = 21 on each side.
 */
const styles = StyleSheet.create({
  cards: { gap: spacing.sm },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.s40, padding: spacing.xl },
  seat: { width: 64, height: 64, alignItems: 'center', justifyContent: 'center' },
  art: { position: 'absolute', width: 106, height: 106 },
})
