import type { ContactMethods } from '@protocol/dealer'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { contactChannels } from '@/features/wallet/dealers/contactChannels'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { Section } from '@/ui/Section'
import { dialog } from '@/ui/sheets/dialog'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { updateDealerContact } from '../dealerApi'
import { reloadDealer } from '../dealerQueries'

const ways = [
  { key: 'whatsapp', kind: 'phone', example: '+1234567890' },
  { key: 'telegram', kind: 'username', example: '@yourhandle' },
  { key: 'phone', kind: 'phone', example: '+1234567890' },
  { key: 'instagram', kind: 'username', example: '@yourinsta' },
] as const

/** Where buyers write or call. An emptied field takes that way off. */
export function ContactModal({
  question: present,
  answer,
  ...sheet
}: { question: ContactMethods } & QuestionSheetProps<ContactMethods>) {
  const t = useText('screens')
  const [fields, setFields] = useState(present)
  const contacts: ContactMethods = Object.fromEntries(
    ways.flatMap(({ key }) => {
      const value = fields[key]?.trim()
      return value ? [[key, value]] : []
    }),
  )
  const { run, busy } = useAction({
    send: () => updateDealerContact(contacts),
    refresh: () => reloadDealer('dashboard'),
    done: (stored) => {
      answer(stored?.contactMethods ?? contacts)
      dialog.tell({
        title: t('creatorHub.coinDealer.contactModal.saved'),
        message: t('creatorHub.coinDealer.contactModal.savedMessage'),
        tone: 'success',
      })
    },
    failed: (error) =>
      dialog.fail(error, {
        fallback: t('creatorHub.coinDealer.contactModal.updateFailed'),
      }),
  })
  const current = contactChannels(present)

  return (
    <Sheet
      {...sheet}
      kind="card"
      title={t('creatorHub.coinDealer.contactModal.title')}
      busy={busy}
      backdropCloses={false}
      onClose={() => answer(null)}
    >
      <View style={styles.form}>
        {current.length > 0 && (
          <Section title={t('creatorHub.coinDealer.contactModal.current')}>
            {current.map(({ key, emoji, value }) => (
              <Text key={key} numberOfLines={1} style={styles.current}>
                {emoji} {value}
              </Text>
            ))}
          </Section>
        )}
        {ways.map(({ key, kind, example }) => (
          <FormField
            key={key}
            kind={kind}
            label={t(`creatorHub.coinDealer.contactModal.${key}`)}
            placeholder={example}
            value={fields[key] ?? ''}
            onChange={(text) => setFields({ ...fields, [key]: text })}
          />
        ))}
        <Button label={t('creatorHub.coinDealer.contactModal.saveBtn')} busy={busy} onPress={run} />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  current: { ...typography.body, color: colors.text },
})
