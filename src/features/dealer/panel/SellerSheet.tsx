import type { FoundPerson } from '@protocol/agencies'
import type { DealerSeller } from '@protocol/dealer'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { plainDigits } from '@/core/plainDigits'
import { createValueStore, useStoreValue } from '@/core/valueStore'
import { FoundCard } from '@/features/people/FoundCard'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { SpokenText } from '@/ui/text/SpokenText'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { addDealerSeller, searchTransferUser, updateDealerSeller } from '../dealerApi'
import { reloadDealer } from '../dealerQueries'
import { errMsg } from './sellerErrors'

/** Appoints a seller, or changes how much one may sell in a day. */
export function SellerSheet({
  question: seller,
  answer,
  ...sheet
}: { question: DealerSeller | null } & QuestionSheetProps<true>) {
  const t = useText('screens')
  const [playerId, setPlayerId] = useState('')
  // Read as it is sent: people type on while the app looks for somebody.
  const [limit] = useState(() => createValueStore(seller?.dailyLimit ? String(seller.dailyLimit) : ''))
  const [error, setError] = useState('')
  const failed = (failure: unknown) => setError(errMsg(failure))
  const store = useAction({
    ask: (found: FoundPerson | null) =>
      found && {
        title: t('common:messages.areYouSure'),
        message: t('creatorHub.coinDealer.sellers.sub'),
        icon: 'person-add-outline',
        // One wrong digit is another person.
        more: (
          <View style={styles.found}>
            <FoundCard person={found} />
          </View>
        ),
        yes: t('creatorHub.coinDealer.sellers.add'),
      },
    send(found) {
      const dailyLimit = Number.parseInt(limit.get(), 10) || undefined
      // Some services give this ID as a number, and all take it as a text.
      return found
        ? addDealerSeller(String(found.playerId ?? ''), dailyLimit)
        : updateDealerSeller(seller?.user?._id ?? '', dailyLimit)
    },
    refresh: () => reloadDealer('sellers'),
    done: () => answer(true),
    failed,
  })
  const find = useAction({
    send: () => searchTransferUser(plainDigits(playerId)),
    reads: true,
    done: (found) => (found ? store.run(found) : setError(t('creatorHub.coinDealer.sellers.errNotFound'))),
    failed,
  })
  const busy = find.busy || store.busy
  const submit = () => {
    const isMissing = !seller && !playerId.trim()
    setError(isMissing ? t('creatorHub.coinDealer.sellers.enterId') : '')
    if (isMissing) return
    if (seller) store.run(null)
    else find.run()
  }

  return (
    <Sheet
      {...sheet}
      kind="card"
      title={
        seller ? seller.user?.username || String(seller.user?.playerId) : t('creatorHub.coinDealer.sellers.addTitle')
      }
      busy={busy}
      backdropCloses={false}
      onClose={() => answer(null)}
    >
      <View style={styles.form}>
        {!seller && (
          <FormField
            autoFocus
            // Special IDs have letters.
            kind="username"
            label={t('creatorHub.coinDealer.sellers.playerId')}
            placeholder="12345678"
            value={playerId}
            onChange={setPlayerId}
          />
        )}
        <FormField
          kind="digits"
          label={t('creatorHub.coinDealer.sellers.dailyLimit')}
          placeholder={t('creatorHub.coinDealer.sellers.noLimit')}
          value={useStoreValue(limit)}
          onChange={(text) => limit.set(text.replace(/\D/g, ''))}
        />
        <Text style={styles.hint}>{t('creatorHub.coinDealer.sellers.limitHint')}</Text>
        {error ? <SpokenText text={error} style={styles.error} /> : null}
        <Button label={t(`creatorHub.coinDealer.sellers.${seller ? 'save' : 'add'}`)} busy={busy} onPress={submit} />
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  found: { alignSelf: 'stretch', marginTop: spacing.sm },
  hint: { ...typography.sm, color: colors.textSecondary },
  error: { ...typography.body, color: palette.ruby.light },
})
