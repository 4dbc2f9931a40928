/*
 * Takes one or two new levels, asks for a yes and sends only those that were typed. The fields
 * start empty, with the current levels as mere placeholders, so an untouched field can't send
 * anything. The form calls `onDone` after a success; after a "no" or a failure it stays with what
 * was typed.
 */
import type { StaffUser } from '@protocol/staff'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors, spacing, typography } from '@/ui/theme'
import { NumberField } from '../NumberField'
import { StaffButton } from '../StaffButton'
import { staffSetUserLevel } from '../staffApi'
import type { Desk } from '../useDecisions'
import { calledOf, levelsOf } from './userFacts'

type LevelFormProps = { user: StaffUser; desk: Desk; onDone: () => void }

/** Sets somebody's levels. What stays empty stays as it is. */
export function LevelForm({ user, desk, onDone }: LevelFormProps) {
  const { wealth, charm } = levelsOf(user)
  const [newWealth, setWealth] = useState('')
  const [newCharm, setCharm] = useState('')

  const save = () => {
    // Spreading an empty string adds no key, so an empty field is missing from the request. A
    // typed "0" is a non-empty string and is sent as the number 0.
    const levels = {
      ...(newWealth && { wealthLevel: Number(newWealth) }),
      ...(newCharm && { charmingLevel: Number(newCharm) }),
    }
    // With "12" for wealth and nothing for charm, only "zenginlik → 12" is left after the filter.
    const summary = [
      newWealth && `zenginlik → ${levels.wealthLevel}`,
      newCharm && `çekicilik → ${levels.charmingLevel}`,
    ]
    desk.decide(
      FORM,
      user,
      {
        ask: () => ({
          title: 'Seviye Düzenle',
          message: `${calledOf(user)}: ${summary.filter(Boolean).join(', ')}. EXP karşılığı da yazılır. Onaylıyor musun?`,
          icon: 'trending-up-outline',
          yes: 'Kaydet',
        }),
        // Sends the same `levels` that the question named, as both were fixed at the press.
        send: ({ _id }) => staffSetUserLevel(_id, levels),
        done: 'Seviye güncellendi',
      },
      '',
      (isDone) => isDone && onDone(),
    )
  }

  return (
    <View style={styles.form}>
      <Text style={styles.hint}>
        {`Mevcut: Zenginlik ${wealth} · Çekicilik ${charm}. Boş bırakılan alan değişmez; seviye yazınca EXP o seviyenin tabanına eşitlenir.`}
      </Text>
      <NumberField
        label={`Zenginlik seviyesi (mevcut: ${wealth})`}
        placeholder={String(wealth)}
        value={newWealth}
        onChange={setWealth}
      />
      <NumberField
        label={`Çekicilik seviyesi (mevcut: ${charm})`}
        placeholder={String(charm)}
        value={newCharm}
        onChange={setCharm}
      />
      <StaffButton
        label="Kaydet"
        icon="trending-up-outline"
        tone="success"
        busy={desk.busyId === FORM}
        disabled={desk.busyId !== null || (!newWealth && !newCharm)}
        onPress={save}
      />
    </View>
  )
}

/**
 * The id of this form at the shared desk. It has to differ from those of the other forms there, or
 * their buttons would show as busy too.
 */
const FORM = 'level'

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  hint: { ...typography.bodySm, color: colors.textSecondary },
})
