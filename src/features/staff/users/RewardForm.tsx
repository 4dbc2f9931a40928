/*
 * Puts together one reward (kind, thing, days, quantity) for a list of users and sends it as a
 * paid deed. The same `reward` object is the row of the decision, the request and the key under
 * which a doubt is kept. If no answer comes, that doubt is noted, and the next question about an
 * equal reward carries a warning. `onDone` runs only after a success.
 */
import type { RewardKind } from '@protocol/staff'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { isLost } from '@/core/calls/requestKeys'
import { keptForSession } from '@/core/keptForSession'
import { createValueStore } from '@/core/valueStore'
import { colors, spacing, typography } from '@/ui/theme'
import { NumberField } from '../NumberField'
import { StaffButton } from '../StaffButton'
import { StaffChips } from '../StaffChips'
import { staffGrantReward } from '../staffApi'
import type { Deed, Desk } from '../useDecisions'
import { REWARD_KINDS, type Thing } from './rewardKinds'
import { ThingPicker } from './ThingPicker'

type RewardFormProps = {
  userIds: readonly string[]
  /** One name, or how many they are. */
  receiver: string
  desk: Desk
  onDone: () => void
}

/** By the reward itself, whether it may have been given although no answer came: no page of the staff's shows that. */
const doubtAbout = keptForSession(() => createValueStore(false))

/** Puts rewards into the bags of one person or of many. */
export function RewardForm({ userIds, receiver, desk, onDone }: RewardFormProps) {
  const [kind, setKind] = useState<RewardKind>('frame')
  const [thing, setThing] = useState<Thing | null>(null)
  // Both numbers are kept as the text of their fields, so that a field can be empty while somebody
  // types.
  const [days, setDays] = useState('30')
  const [quantity, setQuantity] = useState('1')
  // An empty field counts as 0 and so keeps the button off, as does an empty list of users.
  const isComplete = thing && Number(days) > 0 && Number(quantity) > 0 && userIds.length > 0

  function give({ key: refId, label }: Thing) {
    // Everything that makes two rewards different belongs in here. The object is compared as JSON,
    // so another number of days, or the same people in another order, counts as a new reward.
    const reward = { userIds, kind, refId, durationDays: Number(days), quantity: Number(quantity) }
    const what = REWARD_KINDS.find(({ key }) => key === kind)?.label
    const amount = `${reward.durationDays} gün · ${reward.quantity} adet`
    const doubt = doubtAbout(JSON.stringify(reward))
    const deed: Deed<typeof reward> = {
      isPaid: true,
      // The doubt is read when the question is put together, so a retry sees what the last attempt
      // left.
      ask: () => ({
        title: 'Ödül Ver',
        message: `${receiver} → ${what}: ${label} · ${amount}. Onaylıyor musun?${doubt.get() ? MAY_BE_GIVEN : ''}`,
        icon: 'gift-outline',
        yes: 'Ver',
      }),
      async send() {
        // Only a lost answer raises the doubt: a refusal neither sets nor clears it. The error is
        // thrown on, or the desk would take the failure for a success.
        const answer = await staffGrantReward(reward).catch((error) => {
          if (isLost(error)) doubt.set(true)
          throw error
        })
        doubt.set(false)
        // With three users and two in `granted`, the notice says 2. An empty `granted` gives 0;
        // only without that list does the number of users asked for stand in.
        return answer?.granted?.length ?? userIds.length
      },
      done: (count) => `${what} ödülü ${count} kullanıcıya verildi (${amount})`,
    }
    desk.decide(FORM, reward, deed, '', (isDone) => isDone && onDone())
  }

  return (
    <View style={styles.form}>
      <Text style={styles.hint}>
        Kullanıcının çantasına ödül stoku koyar; süre GÖNDERİNCE başlar. Kullanıcı kendine veya başkasına gönderebilir.
      </Text>
      <View style={styles.part}>
        <Text style={styles.title}>Tür</Text>
        <StaffChips
          name="Tür"
          items={REWARD_KINDS}
          value={kind}
          onChange={(next) => {
            // A thing belongs to its kind. If it stayed, its key would be sent under the new kind.
            setKind(next)
            setThing(null)
          }}
        />
      </View>
      <ThingPicker kind={kind} value={thing} onChange={setThing} />
      <View style={styles.numbers}>
        <View style={styles.number}>
          <NumberField label="Süre (gün)" placeholder="30" value={days} presets={DAYS} onChange={setDays} />
        </View>
        <View style={styles.number}>
          <NumberField label="Adet" placeholder="1" value={quantity} presets={PIECES} onChange={setQuantity} />
        </View>
      </View>
      <StaffButton
        label="Ödül Ver"
        icon="gift-outline"
        tone="success"
        busy={desk.busyId === FORM}
        disabled={desk.busyId !== null || !isComplete}
        onPress={() => thing && give(thing)}
      />
    </View>
  )
}

const FORM = 'reward'
/**
 * Put right behind the question's own words, hence the blank line at its start.
 */
const MAY_BE_GIVEN = '\n\nÖnceki bir denemeye yanıt gelmedi: bu ödül zaten verilmiş olabilir.'
/**
 * The values are text, like the state of the fields they fill: 30 with "g" becomes value "30" and
 * label "30g".
 */
const presetsOf = (numbers: readonly number[], unit: string) =>
  numbers.map((number) => ({ value: `${number}`, label: `${number}${unit}` }))
const DAYS = presetsOf([5, 7, 30, 90], 'g')
const PIECES = presetsOf([1, 5, 10, 20], '×')

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  hint: { ...typography.bodySm, color: colors.textSecondary },
  part: { gap: spacing.s6 },
  title: { ...typography.caption, color: colors.textSecondary },
  numbers: { flexDirection: 'row', gap: spacing.sm },
  number: { flex: 1 },
})
