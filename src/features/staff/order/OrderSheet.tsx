import { useState } from 'react'
import { ActivityIndicator, StyleSheet, Text } from 'react-native'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { ActionList } from '@/ui/lists/ActionList'
import { dialog } from '@/ui/sheets/dialog'
import type { QuestionSheetProps } from '@/ui/sheets/questionStore'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { BanButtons, BanForm } from './BanForm'
import { beginBan, endBan, useBanDraft } from './banDrafts'
import { type OrderDeed, orderDeeds } from './orderDeeds'
import { useBan } from './useBan'

/** Whom it is about, and what the viewer may do. */
export type Order = {
  userId: string
  name: string
  roomId: string | null
  isAppStaff: boolean
  maxBanDays: number | null
}

/** Keeps order: takes somebody out, or takes off what they may not show. True once something is done. */
export function OrderSheet({ question: order, answer, ...sheet }: { question: Order } & QuestionSheetProps<true>) {
  const t = useText('liveRoom')
  const { userId, name, isAppStaff } = order
  const ban = useBanDraft(userId)
  const [isBanned, setBanned] = useState(false)
  const { run, busy } = useAction({
    ask: ({ label, question }: OrderDeed) => ({
      title: label,
      message: question,
      icon: 'shield-half-outline',
      iconColor: colors.warning,
      yes: t('mod.confirm'),
      no: t('room.cancel'),
      danger: true,
    }),
    send: ({ send }) => send(),
    done: (_answer, { done }) => {
      answer(true)
      dialog.tell({ title: t('mod.done'), message: done, tone: 'success' })
    },
    failed: (error) => dialog.fail(error, { title: t('mod.failed'), icon: 'alert-circle-outline', withCode: false }),
  })
  const title = ban ? t('mod.ban') : isAppStaff ? t('mod.title') : t('mod.securityTitle')
  const close = () => answer(null)
  const endWithBan = () => {
    setBanned(true)
    answer(true)
  }
  const banning = useBan(order, ban, endWithBan)
  // Not before: the list would show for a moment while the sheet leaves.
  const forget = () => {
    if (isBanned) endBan(userId)
    sheet.onClosed()
  }

  return (
    <Sheet
      {...sheet}
      kind="bottom"
      title={title}
      right={busy && <ActivityIndicator size="small" color={colors.primary} />}
      busy={busy || banning.busy}
      footer={ban && <BanButtons userId={userId} banning={banning} />}
      onClose={close}
      onClosed={forget}
    >
      <Text numberOfLines={2} style={styles.name}>
        {isolate(name)}
      </Text>
      {ban ? (
        <BanForm order={order} ban={ban} banning={banning} />
      ) : (
        <>
          <ActionList
            items={[
              {
                label: t('mod.ban'),
                icon: 'ban-outline',
                tone: 'danger',
                when: isAppStaff,
                disabled: busy,
                run: () => beginBan(userId),
              },
              ...orderDeeds(order, t).map((deed) => ({
                ...deed,
                disabled: busy,
                run: () => run(deed),
              })),
            ]}
          />
          <Button kind="quiet" label={t('room.cancel')} disabled={busy} onPress={close} />
        </>
      )}
    </Sheet>
  )
}

const styles = StyleSheet.create({
  // Close to the title, which says what is done to them.
  name: { ...typography.body, marginTop: -spacing.sm, marginBottom: spacing.sm, color: colors.textSecondary },
})
