/*
 * Assigns a special ID to a user for some days or without an end, or removes the one they have.
 * Typed text is put in capitals, trimmed and checked, and only an ID found to be free can be
 * assigned. Both ways go through the same desk with a question first, and `onDone` follows only a
 * success. The button for removing is there only while the user has such an ID.
 */
import type { StaffUser } from '@protocol/staff'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { FormField } from '@/ui/forms/FormField'
import { colors, spacing, typography } from '@/ui/theme'
import { NumberField } from '../NumberField'
import { StaffButton } from '../StaffButton'
import { staffAssignSpecialId, staffRevokeSpecialId } from '../staffApi'
import type { Deed, Desk } from '../useDecisions'
import { useIdCheck } from './useIdCheck'
import { calledOf } from './userFacts'

type SpecialIdFormProps = { user: StaffUser; desk: Desk; onDone: () => void }

/** Gives somebody an ID of their own, or takes it back. */
export function SpecialIdForm({ user, desk, onDone }: SpecialIdFormProps) {
  const [text, setText] = useState('')
  const [days, setDays] = useState('365')
  // Trimmed once, so that the ID that was checked is the very one that is sent.
  const value = text.trim()
  const { isFree, words, color } = useIdCheck(value, user._id)
  const current = user.specialId?.value
  // True for anything under way at the desk, also what another form sends. It disables both
  // buttons, while the ids below decide which one shows as busy.
  const isBusy = desk.busyId !== null
  // Passes an empty reason, since neither deed asks for one, and needs it only to reach `ended`.
  const decide = (id: string, deed: Deed<StaffUser>) => desk.decide(id, user, deed, '', (isDone) => isDone && onDone())

  return (
    <View style={styles.form}>
      {current && <Text style={styles.hint}>{`Mevcut özel ID: ${current}`}</Text>}
      <View style={styles.part}>
        <FormField
          kind="username"
          label="Özel ID"
          placeholder="örn. TR77"
          value={text}
          // By plain rules: Turkish ones would give the "i" a dot that no ID has.
          onChange={(typed) => setText(typed.toUpperCase())}
        />
        {words !== '' && (
          <Text accessibilityLiveRegion="polite" style={[styles.check, { color }]}>
            {words}
          </Text>
        )}
      </View>
      <NumberField label="Süre (gün — 0 = süresiz)" placeholder="365" value={days} onChange={setDays} />
      <StaffButton
        label="Ata"
        icon="pricetag-outline"
        tone="success"
        busy={desk.busyId === ASSIGN}
        disabled={isBusy || !isFree}
        onPress={() => decide(ASSIGN, assigning(value, Number(days)))}
      />
      {current && (
        <StaffButton
          label="Kaldır"
          icon="close-circle-outline"
          tone="danger"
          busy={desk.busyId === REVOKE}
          disabled={isBusy}
          onPress={() => decide(REVOKE, revoking(current))}
        />
      )}
    </View>
  )
}

/**
 * Two ids for one form, or both buttons would show as busy at once.
 */
const ASSIGN = 'assignId'
const REVOKE = 'revokeId'

/** 0 days: without an end. */
const assigning = (value: string, days: number): Deed<StaffUser> => ({
  // 365 is asked as "(365 gün)", while 0 is falsy and becomes "(süresiz)".
  ask: (user) => ({
    title: 'Özel ID Ata',
    message: `${calledOf(user)} → "${value}" ${days ? `(${days} gün)` : '(süresiz)'}. Onaylıyor musun?`,
    icon: 'pricetag-outline',
    yes: 'Ata',
  }),
  // `value` and `days` are those of the press, so the question, the request and the notice speak
  // of the same ID.
  send: ({ _id }) => staffAssignSpecialId(_id, value, days),
  done: `Özel ID atandı: ${value}`,
})

/**
 * `current` is only for the words of the question; the request names the user alone.
 */
const revoking = (current: string): Deed<StaffUser> => ({
  ask: () => ({
    title: 'Özel ID Kaldır',
    message: `${current} kaldırılacak, eski numarasına döner.`,
    icon: 'close-circle-outline',
    yes: 'Kaldır',
    danger: true,
  }),
  send: ({ _id }) => staffRevokeSpecialId(_id),
  done: 'Özel ID kaldırıldı',
})

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  hint: { ...typography.bodySm, color: colors.textSecondary },
  part: { gap: spacing.xs },
  check: typography.bodySm,
})
