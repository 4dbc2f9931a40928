import type { Family } from '@protocol/family'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { spacing } from '@/ui/theme'
import { FamilyFields, type FamilyText } from '../FamilyFields'

type EditFormProps = { family: Family; busy: boolean; onSave: (text: FamilyText) => void }

/** Begins with what the family says of itself now. */
export function EditForm({ family, busy, onSave }: EditFormProps) {
  const t = useText('screens')
  const [text, setText] = useState({ name: family.name ?? '', announcement: family.announcement ?? '' })
  return (
    <View style={styles.form}>
      <FamilyFields {...text} disabled={busy} onChange={(change) => setText({ ...text, ...change })} />
      <Button label={t('family.edit.save')} busy={busy} onPress={() => onSave(text)} />
    </View>
  )
}

const styles = StyleSheet.create({ form: { gap: spacing.lg } })
