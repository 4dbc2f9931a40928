/*
 * Turns a pasted list of IDs into people and hands them to the reward form. There are two steps,
 * and `people` tells which one shows: while it is null the text field stands there, and once
 * `findPeople` has answered, the preview and the form take its place. Going back drops only the
 * answer and keeps the text, while a reward that went through clears both. A failed lookup is told
 * as a notice and leaves the field as it was.
 */
import { ApiError } from '@protocol/apiError'
import type { ResolvedUser } from '@protocol/staff'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { isolate } from '@/i18n/isolate'
import { FormField } from '@/ui/forms/FormField'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { StaffButton } from '../StaffButton'
import { staffResolveUsers } from '../staffApi'
import { staffFailed } from '../staffNotices'
import type { Desk } from '../useDecisions'
import { RewardForm } from './RewardForm'

/**
 * Counts the IDs as pasted, so one that stands there twice counts twice.
 */
const MOST_IDS = 200
/**
 * Limits only the names that are drawn. The reward still goes to everybody found.
 */
const MOST_LINES = 30

/**
 * `found` has one entry for each `userId`, so it can be shorter than the pasted list although
 * `missing` is empty.
 */
type People = { found: readonly ResolvedUser[]; missing: readonly string[] }

/** One reward for many: whom the pasted IDs belong to, then what they get. */
export function BulkFlow({ desk }: { desk: Desk }) {
  // Kept here and not in the field, which is gone during the second step: that way the list can
  // still be edited after going back.
  const [text, setText] = useState('')
  const [people, setPeople] = useState<People | null>(null)
  const resolve = useAction({ send: findPeople, reads: true, done: setPeople, failed: (error) => staffFailed(error) })

  const preview = () => {
    // "TR77, 12345678" gives two IDs, since a run of separators counts as one. A separator at the
    // start or end leaves an empty piece, which the filter drops.
    const ids = text.split(/[\s,;]+/).filter(Boolean)
    // A lone comma is enough to enable the button but holds no ID, so nothing is asked then.
    if (ids.length > 0) resolve.run(ids)
  }
  const startAnew = () => {
    setText('')
    setPeople(null)
  }

  // The way back is shut while something is being sent: the form would be gone, and its `onDone`
  // would later clear a list that is being edited again.
  if (people) {
    const { found } = people
    return (
      <View style={styles.step}>
        <Pressable
          role="button"
          disabled={desk.busyId !== null}
          onPress={() => setPeople(null)}
          style={({ pressed }) => [styles.back, pressed && styles.pressed]}
        >
          <Icon name="arrow-back" size={18} color={colors.primary} />
          <Text style={styles.backLabel}>Listeyi düzenle</Text>
        </Pressable>
        <Preview {...people} />
        <RewardForm
          userIds={found.map(({ userId }) => userId)}
          receiver={`${found.length} kullanıcı`}
          desk={desk}
          onDone={startAnew}
        />
      </View>
    )
  }
  return (
    <View style={styles.step}>
      <FormField
        kind="list"
        label="Player ID veya özel ID listesi yapıştır — virgül, boşluk ya da satırla ayrılmış. Önce kim olduklarını göreceksin."
        placeholder={'12345678\n87654321\nTR77'}
        value={text}
        // The answer is about what stands there.
        disabled={resolve.busy}
        onChange={setText}
      />
      <StaffButton
        label={resolve.busy ? 'Çözümleniyor…' : 'Önizle'}
        icon="search-outline"
        tone="accent"
        busy={resolve.busy}
        disabled={resolve.busy || !text.trim()}
        onPress={preview}
      />
    </View>
  )
}

async function findPeople(ids: readonly string[]): Promise<People> {
  // Thrown inside an async function, this becomes a rejection and ends in `failed` like an error
  // of the server, but before any request is made.
  if (ids.length > MOST_IDS) throw new ApiError('refused', `Tek seferde en fazla ${MOST_IDS} ID`)
  const { found, notFound } = (await staffResolveUsers(ids)) ?? {}
  // Whoever is listed by both IDs gets the reward once.
  const people = new Map(recordsIn(found).map((user) => [user.userId, user]))
  // The map keeps the place of a person's first entry and the data of the last one.
  return { found: [...people.values()], missing: (notFound ?? []).filter(Boolean) }
}

function Preview({ found, missing }: People) {
  // With 45 found, 30 are listed and 15 are told as a number. With 12 it is -18, and the line is
  // left out.
  const rest = found.length - MOST_LINES
  return (
    <View style={styles.part}>
      <Text style={styles.title}>
        {`Bulunan: ${found.length}${missing.length > 0 ? ` · Bulunamayan: ${missing.length}` : ''}`}
      </Text>
      <View style={styles.box}>
        {found.slice(0, MOST_LINES).map(({ userId, username, playerId }) => (
          <Text key={userId} numberOfLines={1} style={styles.line}>
            {`• ${isolate(username || '?')} (ID ${playerId ?? '?'})`}
          </Text>
        ))}
        {rest > 0 && <Text style={styles.line}>{`… ve ${rest} kişi daha`}</Text>}
        {missing.length > 0 && <Text style={styles.missing}>{`Bulunamadı: ${missing.join(', ')}`}</Text>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  step: { gap: spacing.md },
  back: { alignSelf: 'flex-start', minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  pressed: { opacity: 0.6 },
  backLabel: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.primary },
  part: { gap: spacing.s6 },
  title: { ...typography.caption, color: colors.textSecondary },
  box: { gap: spacing.s2, padding: spacing.md, borderRadius: radius.md, backgroundColor: palette.glass.soft },
  line: { ...typography.bodySm, color: colors.text },
  missing: { ...typography.bodySm, color: palette.ruby.light },
})
