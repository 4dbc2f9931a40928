import type { DealerPackage } from '@protocol/dealer'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { typedDecimal } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { dialog } from '@/ui/sheets/dialog'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { spacing } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { createPackage, updatePackage } from '../dealerApi'
import { reloadDealer } from '../dealerQueries'

/** Coins for sale. What they cost is the service's to say. */
export function PackageModal({
  question: pack,
  answer,
  ...sheet
}: { question: DealerPackage | null } & QuestionSheetProps<true>) {
  const t = useText('screens')
  const [name, setName] = useState(pack?.packageName ?? '')
  const [coins, setCoins] = useState(pack?.coins ? String(pack.coins) : '')
  const [discount, setDiscount] = useState(pack?.discountPercent ? String(pack.discountPercent) : '')
  const [description, setDescription] = useState(pack?.description ?? '')
  const percent = typedDecimal(discount)
  const fields = {
    packageName: name.trim(),
    coins: Number.parseInt(coins, 10),
    ...(percent >= 0 && { discountPercent: percent }),
    ...(description.trim() && { description: description.trim() }),
  }

  const { run, busy } = useAction({
    send: () => (pack ? updatePackage(pack._id, fields) : createPackage(fields)),
    refresh: () => reloadDealer('packages'),
    done: () => {
      answer(true)
      dialog.tell({
        title: t(`creatorHub.coinDealer.packageModal.${pack ? 'updated' : 'created'}`),
        message: t(`creatorHub.coinDealer.packageModal.${pack ? 'updatedMessage' : 'createdMessage'}`),
        tone: 'success',
      })
    },
    failed: (error) => dialog.fail(error, { fallback: t('common:messages.operationFailed') }),
  })

  const missingIn = () => {
    if (!fields.packageName) return 'creatorHub.coinDealer.packageModal.nameRequired'
    if (!(fields.coins > 0)) return 'creatorHub.coinDealer.packageModal.invalidCoins'
    return discount.trim() && fields.discountPercent === undefined ? 'withdraw.enterValidAmount' : null
  }
  const save = () => {
    const missing = missingIn()
    if (!missing) return run()
    dialog.tell({
      title: t('common:messages.error'),
      message: t(missing),
      tone: 'warning',
    })
  }

  return (
    <Sheet
      {...sheet}
      kind="card"
      title={t(`creatorHub.coinDealer.packageModal.${pack ? 'editTitle' : 'createTitle'}`)}
      busy={busy}
      backdropCloses={false}
      onClose={() => answer(null)}
    >
      <View style={styles.form}>
        <FormField
          label={`${t('creatorHub.coinDealer.packageModal.nameLabel')} *`}
          placeholder={t('creatorHub.coinDealer.packageModal.namePlaceholder')}
          value={name}
          onChange={setName}
        />
        <FormField
          kind="digits"
          label={`${t('common:labels.coins')} *`}
          placeholder="1000"
          value={coins}
          onChange={setCoins}
        />
        <FormField
          kind="decimal"
          label={t('creatorHub.coinDealer.optional', {
            label: (say) => say('creatorHub.coinDealer.packageModal.discountLabel'),
          })}
          placeholder={t('creatorHub.coinDealer.example', { n: 10 })}
          value={discount}
          onChange={setDiscount}
        />
        <FormField
          kind="lines"
          label={t('creatorHub.coinDealer.optional', {
            label: (say) => say('creatorHub.coinDealer.packageModal.descriptionLabel'),
          })}
          placeholder={t('creatorHub.coinDealer.packageModal.descriptionPlaceholder')}
          value={description}
          onChange={setDescription}
        />
        <Button
          label={t(`creatorHub.coinDealer.packageModal.${pack ? 'saveBtn' : 'createBtn'}`)}
          busy={busy}
          onPress={save}
        />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({ form: { gap: spacing.md } })
