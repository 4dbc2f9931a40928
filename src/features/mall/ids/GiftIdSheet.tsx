import type { SpecialIdPattern } from '@protocol/specialIds'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { FriendPicker } from '@/features/people/lists/FriendPicker'
import type { Person } from '@/features/people/toPerson'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { PriceChips } from './PriceChips'
import { SheetButtons } from './SheetButtons'
import { giftSpecialId } from './specialIdsApi'
import { shortOfCoins } from './specialIdText'

type GiftIdSheetProps = { pattern: SpecialIdPattern; visible: boolean; onClose: () => void }

/** Gives a friend an ID of this shape, whose digits they choose themselves. */
export function GiftIdSheet({ pattern, visible, onClose }: GiftIdSheetProps) {
  const t = useText('screens')
  const { code } = pattern
  const prices = pattern.prices ?? []
  const [chosen, setChosen] = useState<number>()
  const price = prices.find((other) => other.days === chosen) ?? prices[0]
  const [friend, setFriend] = useState<Person | null>(null)
  const { days = 0, coins } = price ?? {}
  const { run, busy } = useSpend({
    what: `special ID ${code} ${days} for ${friend?.id}`,
    price: coins,
    short: ({ required = coins }) => shortOfCoins(required),
    async send({ id }: Person) {
      const answer = await giftSpecialId(code, days, id)
      return { ...answer, newBalance: answer?.balance }
    },
    done(_answer, { name }) {
      onClose()
      dialog.tell({
        title: t('specialId.giftSent'),
        message: t('specialId.giftSentMessage', { name, code }),
        icon: 'gift-outline',
        iconColor: colors.success,
      })
    },
    failed: (error) => dialog.fail(error, { title: t('mall.sendFailed') }),
  })

  const reset = () => {
    setChosen(undefined)
    setFriend(null)
  }
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      onClosed={reset}
      kind="bottom"
      height="85%"
      scrolls={false}
      title={`${code} — ${t('specialId.gift')}`}
      busy={busy}
      footer={
        <SheetButtons
          label={t('mall.send')}
          price={price && grouped(price.coins)}
          busy={busy}
          disabled={!friend || !price}
          onCancel={onClose}
          onPress={() => friend && run(friend)}
        />
      }
    >
      <View style={styles.form}>
        <Text style={styles.hint}>{t('specialId.giftHint')}</Text>
        <PriceChips prices={prices} value={price} disabled={busy} onChange={setChosen} />
        <Text style={styles.label}>{t('specialId.giftTo')}</Text>
      </View>
      <FriendPicker
        texts={{ none: t('vipCenter.noFriendsFound') }}
        right={({ person }) => <Choice isChosen={person.id === friend?.id} />}
        onPick={(person) => {
          if (!busy) setFriend(person)
        }}
      />
    </Sheet>
  )
}

/** The row around it is the button. */
function Choice({ isChosen }: { isChosen: boolean }) {
  const t = useText('screens')
  return isChosen ? (
    <View accessible role="img" aria-label={t('specialId.chosen')}>
      <Icon name="checkmark-circle" color={colors.primary} />
    </View>
  ) : (
    <Icon name="ellipse-outline" color={colors.textMuted} />
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing.md, paddingHorizontal: spacing.lg, paddingBottom: spacing.sm },
  hint: { ...typography.bodySm, color: colors.textSecondary },
  label: { ...typography.caption, color: colors.textSecondary },
})
