import { exampleFor, matchesPattern } from '@protocol/rules/specialIds'
import type { SpecialIdVoucher } from '@protocol/specialIds'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { refreshUser } from '@/core/refreshUser'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { ownIdKey } from './ownId'
import { PatternField } from './PatternField'
import { useReplaceQuestions } from './replaceQuestions'
import { SheetButtons } from './SheetButtons'
import { claimSpecialIdVoucher } from './specialIdsApi'
import { fmtDays } from './specialIdText'

type ClaimIdSheetProps = { voucher: SpecialIdVoucher; visible: boolean; onClose: () => void }

/** Where people choose the digits of an ID that they were given. */
export function ClaimIdSheet({ voucher, visible, onClose }: ClaimIdSheetProps) {
  const t = useText('screens')
  const { _id, patternCode, days, prefix = '', pattern = '' } = voucher
  const example = t('specialId.example', { id: exampleFor(voucher) })
  const [value, setValue] = useState(prefix)
  const replacing = useReplaceQuestions()
  const { run, busy } = useSpend({
    // It costs no coins, but like coins it goes only once.
    what: _id,
    ask: () => replacing(value, days),
    send: () => claimSpecialIdVoucher(_id, value),
    refresh: [ownIdKey],
    done(answer) {
      onClose()
      refreshUser()
      dialog.tell({
        title: t('specialId.congratulations'),
        message: t('specialId.claimed', { id: answer?.value ?? value }),
        tone: 'success',
      })
    },
    failed: (error) =>
      dialog.fail(error, { title: t('specialId.claimFailed'), texts: { ID_TAKEN: t('specialId.taken') } }),
  })

  const claim = () => {
    if (matchesPattern(value, prefix, pattern)) return run()
    dialog.tell({
      title: t('specialId.mismatch'),
      message: t('specialId.mismatchMessage', { code: patternCode }),
      icon: 'alert-circle-outline',
      iconColor: colors.error,
    })
  }
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      onClosed={() => setValue(prefix)}
      kind="card"
      title={t('specialId.choose')}
      busy={busy}
      footer={<SheetButtons label={t('specialId.use')} busy={busy} onCancel={onClose} onPress={claim} />}
    >
      <View style={styles.form}>
        <Text style={styles.hint}>{`${patternCode} · ${fmtDays(t, days)} — ${example}`}</Text>
        <PatternField
          pattern={{ code: patternCode, prefix, pattern }}
          value={value}
          disabled={busy}
          onChange={setValue}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  hint: { ...typography.bodySm, color: colors.textSecondary },
})
