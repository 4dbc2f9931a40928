import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { RadioRow } from '@/ui/forms/RadioRow'
import { spacing } from '@/ui/theme'
import { typeLabel } from '../partyTexts'
import { FeeText } from './FeeText'
import { changeDraft, isLocked, usePartyDraft } from './partyDraft'
import { type FormRules, typeIn } from './partyForm'

/** What kind of party it is, and what each of them costs. */
export function TypeRows({ rules }: { rules: FormRules }) {
  const t = useText('liveRoom')
  const chosen = usePartyDraft((draft) => typeIn(draft, rules)?.key)
  const disabled = usePartyDraft(isLocked)
  return (
    <View role="radiogroup" aria-label={t('partySquare.typeTitle')} style={styles.rows}>
      {rules.types.map(({ key, fee }) => (
        <RadioRow
          key={key}
          label={typeLabel(t, key)}
          right={<FeeText fee={fee} />}
          isChosen={key === chosen}
          disabled={disabled}
          onPress={() => changeDraft({ type: key })}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ rows: { gap: spacing.sm } })
