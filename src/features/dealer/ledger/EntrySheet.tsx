import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { StatusPill, type StatusPillProps } from '@/ui/StatusPill'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { CopyRow } from './CopyRow'
import { Partner, type PartnerProps } from './Partner'

/** One fact about an entry: a text in its colour, or how it stands. */
type Detail = { label: string } & ({ value: ReactNode; color?: string } | { state: StatusPillProps })

export type EntryDetails = {
  id?: string
  partner: PartnerProps['partner']
  /** What was moved. */
  sum: { value: ReactNode; color: string }
  facts: readonly (Detail | false | null | '' | undefined)[]
}

/** All that is known of one entry, as it was when it was tapped. */
export function EntrySheet({ question, answer, ...sheet }: { question: EntryDetails } & QuestionSheetProps<true>) {
  const t = useText('screens')
  const { id, partner, sum, facts } = question
  return (
    <Sheet
      {...sheet}
      kind="bottom"
      footer={<Button kind="quiet" label={t('incomingTransfers.close')} onPress={() => answer(null)} />}
      onClose={() => answer(null)}
    >
      <Partner
        partner={partner}
        size={48}
        right={<Text style={[styles.sum, { color: sum.color }]}>{sum.value}</Text>}
      />
      {facts.map(
        (fact) =>
          fact && (
            <View key={fact.label} style={styles.row}>
              <Text style={styles.label}>{fact.label}</Text>
              {'state' in fact ? (
                <StatusPill isOutlined {...fact.state} />
              ) : (
                <Text style={[styles.value, fact.color ? { color: fact.color } : null]}>{fact.value}</Text>
              )}
            </View>
          ),
      )}
      <CopyRow label={t('incomingTransfers.refNo')} value={id} />
    </Sheet>
  )
}

const styles = StyleSheet.create({
  sum: { ...typography.h3 },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.md,
    paddingVertical: spacing.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: palette.glass.border,
  },
  label: { ...typography.body, color: colors.textSecondary },
  value: { ...typography.body, flex: 1, textAlign: 'right', color: colors.text },
})
